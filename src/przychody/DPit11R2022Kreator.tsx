import { ContentRows } from '#kreator/content/ContentRows';
import type { Pit11Page } from './pit11/fields';
import { listRows } from './pit11/listRows';

/** A PIT-11 as labelled fields in groups. */
export function DPit11R2022Kreator({ page }: { page: Pit11Page }) {
  return (
    <div className="DPit11R2022Kreator DPit11R2022Kreator__container">
      <ContentRows page={page} rows={listRows} />
    </div>
  );
}
