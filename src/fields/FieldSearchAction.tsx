import type { SimpleCollection } from '#data/SimpleCollection';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { FieldAction } from './FieldAction';

interface FieldSearchActionProps {
  dataProvider: SimpleCollection;
  visible: boolean;
  /** The page can be opened from the field itself. */
  mouseOnly?: boolean;
  onPress: () => void;
}

/** The magnifier of a field that has a list. */
export function FieldSearchAction({ dataProvider, mouseOnly, onPress, visible }: FieldSearchActionProps) {
  if (!visible) return null;
  const label = dataProvider.searchTitle2 || dataProvider.searchTitle || 'Wyszukaj';
  return (
    <FieldAction className="FieldSearchAction" label={label} mouseOnly={mouseOnly} onPress={onPress}>
      <Icon icon={Icons.SEARCH} size={20} />
    </FieldAction>
  );
}
