import type { DaneSum } from '#pit/DaneSum';
import { ListItem } from '#ui/ListItem';
import { DataFormatter } from '#util/DataFormatter';

/** Labelled amounts one below the other. */
export function KreatorPodsumowanieSumy({ sums }: { sums: DaneSum[] }) {
  return (
    <div className="kreatorPodsumowanieSumy">
      {sums.map(({ label, value }) => (
        <ListItem key={label} hoverable={false}>
          <div className="center">{label}</div>
          <div className="right">{DataFormatter.formatCurrencyNumber(value)}</div>
        </ListItem>
      ))}
    </div>
  );
}
