import type { ContentContext } from '#kreator/content/ContentContext';
import { ContentRows } from '#kreator/content/ContentRows';
import type { ContentRow, DrawnRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

/** Short labels over short amounts: three stand in a line. */
export function rateFields(rows: ContentRow<DanePrzychody>[]): DrawnRow<DanePrzychody> {
  return {
    draw: ({ page }: { page: ContentContext }) => (
      <div className="rates">
        <ContentRows page={page} rows={rows} />
      </div>
    ),
  };
}
