import type { DaneSum } from '#pit/DaneSum';
import { ListItem } from '#ui/ListItem';
import { DataFormatter } from '#util/DataFormatter';

/** Labelled amounts one below the other. */
export function KreatorPodsumowanieSumy({ sums }: { sums: DaneSum[] }) {
  return (
    <div className="kreatorPodsumowanieSumy">
      {sums.map(({ id, label, value }) => (
        <ListItem key={id} hoverable={false}>
          <div className="center">{label}</div>
          <div className="right">{DataFormatter.formatCurrencyNumber(value)}</div>
        </ListItem>
      ))}
    </div>
  );
}
