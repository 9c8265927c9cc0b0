import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

/** Income from rights of intellectual property has a page of its own, where it is taxed at 5%. */
export const withoutRights: ContentRow<DanePrzychody> = {
  notice: 'Przychodów i kosztów z IP Box (5%) tu nie wpisuj: podasz je dalej, w „Chcę odliczyć inne ulgi”.',
  style: 'info',
  from: '2019',
};
