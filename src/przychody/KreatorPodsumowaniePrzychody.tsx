import type { ContentContext } from '#kreator/content/ContentContext';
import { DanePrzychody } from '#pit/DanePrzychody';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { DataFormatter } from '#util/DataFormatter';
import { revenueOf } from './revenueOf';

/** The incomes of the page's person, to be changed, removed or given to the spouse. */
export function KreatorPodsumowaniePrzychody({ page }: { page: ContentContext }) {
  const { dane, isPodatnik, joint, kreator, type } = page;
  const incomes = dane.przychodyOsoby(type);
  const action = (title: string, icon: string, onClick: () => void) => <Icon {...{ icon, onClick, title }} size={18} />;
  return (
    <div className="kreatorPodsumowaniePrzychody">
      {incomes.map((income) => (
        <ListItem key={income.id} hoverable={false} modifier="longdivider">
          <div className="center">{income.getTitle()}</div>
          {revenueOf(income) > 0 && <div className="amount">{DataFormatter.formatCurrencyNumber(revenueOf(income))}</div>}
          <div className="right">
            {action('Edytuj przychód', Icons.MODIFY, () => kreator.przychodyEdit(type, income))}
            {action('Usuń przychód', Icons.CLOSE, () => kreator.przychodyRemove(type, income))}
            {joint &&
              income.typ !== DanePrzychody.TYP_PIT_PrzychodyArt45ust3c &&
              action(
                `Przenieś przychód do ${isPodatnik ? 'małżonka' : 'podatnika'}`,
                isPodatnik ? Icons.CHEVRON_RIGHT : Icons.CHEVRON_LEFT,
                () => kreator.przychodyMove(type, income),
              )}
          </div>
        </ListItem>
      ))}
    </div>
  );
}
