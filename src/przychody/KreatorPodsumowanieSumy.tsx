import type { SimpleCollection } from '#data/SimpleCollection';
import type { DaneSum } from '#pit/DaneSum';
import { ListItem } from '#ui/ListItem';
import { DataFormatter } from '#util/DataFormatter';

/** Labelled amounts one below the other; what is to be paid and what comes back stand out. */
export function KreatorPodsumowanieSumy({ dane }: { dane?: SimpleCollection<DaneSum> | null }) {
  if (!dane) return null;
  return (
    <div className="kreatorPodsumowanieSumy">
      {dane.map(({ id, label, value }) => (
        <ListItem key={id} hoverable={false}>
          <div className="center">{label}</div>
          <div className={`right ${value > 0 ? highlight(label) : ''}`}>{DataFormatter.formatCurrencyNumber(value)}</div>
        </ListItem>
      ))}
    </div>
  );
}

function highlight(label: string): string {
  if (label.includes('zwrotu')) return 'refund';
  return label.includes('zapłaty') ? 'payment' : '';
}
