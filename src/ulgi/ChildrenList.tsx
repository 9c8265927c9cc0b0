import type { ContentContext } from '#kreator/content/ContentContext';
import type { DaneDziecko } from '#pit/DaneDziecko';
import { Icons } from '#settings/Icons';
import { EntryList } from './EntryList';
import { addChild, editChild, recountChildren } from './editChild';

/** The children of the return in the order in which they were added, to be changed or removed, and the way to add one. */
export function ChildrenList({ page }: { page: ContentContext }) {
  const { dane, kreator } = page;
  const children = [...dane.dzieci.source].sort((a, b) => Number(a.dataDod) - Number(b.dataDod));
  const describe = (child: DaneDziecko) => (
    <>
      <div>
        {child.PESEL ? (
          <>
            <b>PESEL</b> {child.PESEL}
          </>
        ) : (
          child.nazwa
        )}
      </div>
      <div>
        <b>Data urodzenia</b> {child._data_urodzenia_format}
      </div>
      {dane.wychowanie_dzieci && (
        <div>
          <b>Odliczenie</b> {child._suma_odliczenia_format}
        </div>
      )}
    </>
  );
  return (
    <EntryList
      entries={children}
      icon={Icons.SMILE}
      of="dziecka"
      addLabel="Dodaj dziecko"
      describe={describe}
      onAdd={() => addChild(page)}
      onEdit={(child) => editChild(page, child)}
      onRemove={(child) => kreator.ulgaDzieciRemoveDziecko(child, () => recountChildren(page))}
    />
  );
}
