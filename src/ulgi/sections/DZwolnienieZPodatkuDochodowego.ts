import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { type Person, persons } from '../persons';
import { yearList } from './yearList';

const FIRST_YEAR = 1990;

const instalmentRows = ({ genitive, nominative, person }: Person): ContentRow<DaneKreatora> => ({
  block: [
    { heading: `Zwolnienie z podatku dochodowego ${genitive}` },
    {
      name: ZelvoUtils.getSumField('pitz_rok_zwolnienia', person),
      type: FieldTypes.TEXT,
      label: 'Rok skorzystania ze zwolnienia',
      required: person === 'podatnik',
      props: ({ rok }) => ({ dataProvider: yearList(rok, FIRST_YEAR, false) }),
    },
    {
      name: ZelvoUtils.getSumField('pitz_kwota_ustawa', person),
      label: 'Cały dochód z roku zwolnienia (art. 44 ust. 7a)',
      required: true,
    },
    {
      notice: `Podaj odpowiednią kwotę, jeśli ${nominative.toLowerCase()} korzystał ze zwolnienia z podatku dochodowego w ostatnich pięciu latach z tytułu prowadzenia działalności gospodarczej i spłaca je ratami w następnych latach. Doliczymy 20% tej kwoty.`,
      style: 'info',
    },
  ],
  when: ({ dane }) =>
    person === 'podatnik' ? dane.zwolnienie_z_podatku_dochodowego : dane.malzonek_zwolnienie_z_podatku_dochodowego,
});

/** Tax of the first year of a business that is paid back in instalments. */
export const instalments: PageContent<DaneKreatora> = { rows: persons.map(instalmentRows) };

export class DZwolnienieZPodatkuDochodowego extends BaseKreatorPage {
  override readonly content = instalments;
}
