import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { FieldRow } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';

type Page = ContentContext<DaneKreatora>;

/** How a return says whether it is one of an enterprise in inheritance. */
const [INHERITED, USUAL] = [1, 2];

/** Such returns had forms of their own in 2018. */
export const inheritance: FieldRow<DaneKreatora> = {
  name: '_pits',
  type: FieldTypes.CBX,
  label: 'Przedsiębiorstwo w spadku (PIT-36S/PIT-36LS)',
  from: '2018',
  to: '2018',
  when: ({ joint }) => !joint,
};

export function openInheritance({ dane }: Page): void {
  dane._pits = dane.pits === INHERITED;
}

export function saveInheritance({ dane }: Page): void {
  dane.pits = dane._pits ? INHERITED : USUAL;
}
