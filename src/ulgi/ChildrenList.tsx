import type { ContentContext } from '#kreator/content/ContentContext';
import { ObliczPity } from '#pit/ObliczPity';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';

/** The children of the return in the order in which they were added, to be changed or removed, and the way to add one. */
export function ChildrenList({ page }: { page: ContentContext }) {
  const { dane, kreator } = page;
  const children = dane.dzieci.source.toSorted((a, b) => Number(a.dataDod) - Number(b.dataDod));
  // What a child brings depends on the tax, which the server knows.
  const recount = () =>
    kreator.obliczAutomatycznie(() => {
      ObliczPity.obliczDodatkoweSkladkiZdrow(dane);
      page.refresh();
    });
  const recountIfSaved = (saved: boolean) => saved && recount();
  return (
    <>
      {children.length > 0 && (
        <div className="relief-entries">
          {children.map((child) => (
            <ListItem key={child.id} className="DzieckoListItem" hoverable={false} modifier="longdivider">
              <div className="left">
                <Icon icon={Icons.SMILE} size={32} />
              </div>
              <div className="center">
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
              </div>
              <div className="right">
                <Icon
                  icon={Icons.MODIFY}
                  size={18}
                  title="Edytuj dane dziecka"
                  onClick={() => kreator.ulgaDzieciEditDziecko(child, recountIfSaved)}
                />
                <Icon
                  icon={Icons.CLOSE}
                  size={18}
                  title="Usuń dane dziecka"
                  onClick={() => kreator.ulgaDzieciRemoveDziecko(child, recount)}
                />
              </div>
            </ListItem>
          ))}
        </div>
      )}
      <div className="buttonsVGroup">
        <Button modifier={children.length ? 'outline' : 'cta'} onClick={() => kreator.ulgaDzieciAddDziecko(recountIfSaved)}>
          <Icon icon={Icons.ADD} size={18} />
          Dodaj dziecko
        </Button>
      </div>
    </>
  );
}
