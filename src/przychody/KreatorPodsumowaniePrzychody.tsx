import type { ContentContext } from '#kreator/content/ContentContext';
import { DanePrzychody } from '#pit/DanePrzychody';
import { revenueOf } from '#pit/revenueOf';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { wholeNames } from '#ui/wholeNames';
import { DataFormatter } from '#util/DataFormatter';

/** An arrow alone would seem to open the income. */
function MoveButton({ onClick, toSpouse }: { onClick: () => void; toSpouse: boolean }) {
  const whither = toSpouse ? 'do małżonka' : 'do podatnika';
  return (
    <Button modifier="light" title={`Przenieś przychód ${whither}`} onClick={onClick}>
      {!toSpouse && <Icon icon={Icons.CHEVRON_LEFT} size={14} />}
      {whither}
      {toSpouse && <Icon className="rightIcon" icon={Icons.CHEVRON_RIGHT} size={14} />}
    </Button>
  );
}

/** The incomes of the page's person, to be changed, removed or given to the spouse. */
export function KreatorPodsumowaniePrzychody({ page }: { page: ContentContext }) {
  const { dane, isPodatnik, joint, kreator, type } = page;
  const incomes = dane.przychodyOsoby(type);
  const action = (title: string, icon: string, onClick: () => void) => <Icon {...{ icon, onClick, title }} size={18} />;
  return (
    <div className="kreatorPodsumowaniePrzychody">
      {incomes.map((income) => (
        <ListItem key={income.id} hoverable={false} modifier="longdivider">
          <div className="center">
            <span>{wholeNames(income.getTitle())}</span>
          </div>
          {revenueOf(income, dane) > 0 && (
            <div className="amount">{DataFormatter.formatCurrencyNumber(revenueOf(income, dane))}</div>
          )}
          {/* biome-ignore lint/a11y/useSemanticElements: its buttons say what they do, the group to what */}
          <div className="right" role="group" aria-label={income.getTitle()}>
            {action('Edytuj przychód', Icons.MODIFY, () => kreator.przychodyEdit(type, income))}
            {action('Usuń przychód', Icons.CLOSE, () => kreator.przychodyRemove(type, income))}
            {joint && income.typ !== DanePrzychody.TYP_PIT_PrzychodyArt45ust3c && (
              <MoveButton toSpouse={isPodatnik} onClick={() => kreator.przychodyMove(type, income)} />
            )}
          </div>
        </ListItem>
      ))}
    </div>
  );
}
