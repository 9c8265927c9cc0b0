import type { ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';

interface EntryListProps<T> {
  entries: readonly T[];
  icon: string;
  /** Whose data an entry holds, in the genitive. */
  of: string;
  addLabel: string;
  /** The page can be left without any entry. */
  optional?: boolean;
  /** What a row tells of its entry. */
  describe: (entry: T) => ReactNode;
  onAdd: () => void;
  onEdit: (entry: T) => void;
  onRemove: (entry: T) => void;
  /** Further ways to add one. */
  children?: ReactNode;
}

/** Entries that have a page each, to be changed or removed, and the way to add one. */
export function EntryList<T extends { id: string }>(props: EntryListProps<T>) {
  const { addLabel, children, describe, entries, icon, of, onAdd, onEdit, onRemove, optional } = props;
  return (
    <>
      {entries.length > 0 && (
        <div className="relief-entries">
          {entries.map((entry) => (
            <ListItem key={entry.id} className="DzieckoListItem" hoverable={false} modifier="longdivider">
              <div className="left">
                <Icon icon={icon} size={32} />
              </div>
              <div className="center" id={`entry-${entry.id}`}>
                {describe(entry)}
              </div>
              {/* biome-ignore lint/a11y/useSemanticElements: its buttons say what they do, the group to what */}
              <div className="right" role="group" aria-labelledby={`entry-${entry.id}`}>
                <Icon icon={Icons.MODIFY} size={18} title={`Edytuj dane ${of}`} onClick={() => onEdit(entry)} />
                <Icon icon={Icons.CLOSE} size={18} title={`Usuń dane ${of}`} onClick={() => onRemove(entry)} />
              </div>
            </ListItem>
          ))}
        </div>
      )}
      <div className="entry-buttons">
        <Button modifier={optional || entries.length ? 'outline' : 'cta'} onClick={onAdd}>
          <Icon icon={Icons.ADD} size={18} />
          {addLabel}
        </Button>
        {children}
      </div>
    </>
  );
}
