import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { ObjectUtil } from '#util/ObjectUtil';
import { type Person, persons, personsOf } from '../persons';
import { namedMonthRows } from './byMonth';

const prefixOf = ({ person }: Person) => `${person === 'podatnik' ? '' : 'malzonek_'}kwota_odsetki_naliczone_` as const;

/** Interest on what was no fixed asset at first and became one by its use. */
export const assetInterest: PageContent<DaneKreatora> = {
  rows: [
    {
      notice:
        'Uzupełnij kwoty naliczonych odsetek (zaokrąglone do pełnych złotych) z tytułu błędnego ujęcia składnika majątku jako innego niż środek trwały. Miesiące bez odsetek zostaw puste.',
      style: 'info',
    },
    ...persons.map((one) => ({
      block: [
        { heading: `Rozliczenie ${one.genitive}:`, when: ({ joint }: { joint: boolean }) => joint },
        ...namedMonthRows<DaneKreatora>((month) => `${prefixOf(one)}${month}`),
      ],
      when: (page: Parameters<typeof personsOf>[0]) => personsOf(page).includes(one),
    })),
  ],
  // What a former joint return holds of the spouse counts, too: nobody is kept here by what he doesn't see.
  check: (page) =>
    persons.some((one) =>
      ObjectUtil.summary(page.dane, ...Config.MONTHS_KEYS.map((month) => `${prefixOf(one)}${month}` as const)),
    )
      ? []
      : [T.podajOdsetkiNaliczone],
};

export class DPit36OdsetkiNaliczone extends BaseKreatorPage {
  override readonly content = assetInterest;
}
