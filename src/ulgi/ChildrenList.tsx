import type { ContentContext } from '#kreator/content/ContentContext';
import type { DaneDziecko } from '#pit/DaneDziecko';
import { ObliczPity } from '#pit/ObliczPity';
import { Icons } from '#settings/Icons';
import { EntryList } from './EntryList';

/** The children of the return in the order in which they were added, to be changed or removed, and the way to add one. */
export function ChildrenList({ page }: { page: ContentContext }) {
  const { dane, kreator } = page;
  const children = dane.dzieci.source.toSorted((a, b) => Number(a.dataDod) - Number(b.dataDod));
  // What a child brings depends on the tax, which the server knows.
  const recount = () => {
    // Only the limit for a single child has exceptions.
    if (dane.dzieci.length > 1) dane.dzieckoNiepelnosprawneLimit = false;
    kreator.obliczAutomatycznie(() => {
      ObliczPity.obliczDodatkoweSkladkiZdrow(dane);
      page.refresh();
    });
  };
  const recountIfSaved = (saved: boolean) => saved && recount();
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
      onAdd={() => kreator.ulgaDzieciAddDziecko(recountIfSaved)}
      onEdit={(child) => kreator.ulgaDzieciEditDziecko(child, recountIfSaved)}
      onRemove={(child) => kreator.ulgaDzieciRemoveDziecko(child, recount)}
    />
  );
}
