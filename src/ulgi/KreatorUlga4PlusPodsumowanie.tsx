import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { T } from '#texts/T';
import { ChildrenList } from './ChildrenList';
import { checkChildren } from './checkChildren';

/** The children for whom a person claims the relief of large families and no child relief. */
export const fourPlusRelief: PageContent<DaneKreatora> = {
  entries: ({ dane }) => dane.dzieci,
  rows: [
    {
      heading: 'Uzupełnij dane swoich dzieci',
      link: { label: 'Więcej o uldze dla rodzin 4+', url: T.linkUlgaDzieci4plus },
    },
    { draw: ChildrenList },
  ],
  check: checkChildren,
};

export class KreatorUlga4PlusPodsumowanie extends BaseKreatorPage {
  override readonly content = fourPlusRelief;
}
