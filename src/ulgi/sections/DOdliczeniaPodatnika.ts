import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { lossRule } from '#pit/lossRule';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { isSettled, type Person, persons, personsOf } from '../persons';

type Page = ContentContext<DaneKreatora>;
type Row = ContentRow<DaneKreatora>;

const lossOf = ({ dane }: Page, { person }: Person) => Number(dane.sumyOsoby(person).stratyZLatUbieglych);
const isOnPit36 = ({ dane }: Page) => dane.czyPIT36();

const COVERED_LOSS =
  'Stratę z lat ubiegłych powinno się wykazać tylko w takiej kwocie, która ma pokrycie w dochodzie z tego samego rodzaju przychodu, czyli jeśli strata dotyczy działalności, to od dochodów z działalności.';

/** One of the spouses may have the loss. */
const lossRows = (one: Person, index: number): Row => ({
  block: [
    { heading: ({ joint }) => `Straty z lat ubiegłych ${joint ? `${one.genitive} ` : ''}(PIT-36/PIT-36L)` },
    {
      name: ZelvoUtils.getSumField('stratyZLatUbieglych', one.person),
      label: 'Kwota strat odliczana w tym zeznaniu',
      required: (page) => !page.joint || !lossOf(page, persons[1 - index]),
    },
  ],
  when: isSettled(one.person),
});

/** The return names one source, whoever of them had the loss. */
const sourceOfLoss: Row = {
  block: [
    { separator: true, when: ({ joint }) => joint },
    {
      name: 'zrodloStratyZLatUbieglych',
      type: FieldTypes.TEXT,
      label: 'Źródło dochodów, dla którego odliczane są straty',
      required: (page) => personsOf(page).some((one) => lossOf(page, one) > 0),
    },
  ],
  when: ({ dane }) => dane.pits === 2,
};

const exemptionRows = (one: Person): Row => ({
  block: [
    { separator: true },
    {
      heading: ({ joint }) =>
        `${joint ? `${one.nominative}: zwolnienie` : 'Zwolnienie'} na nowe inwestycje, na terenie stref ekonomicznych, dodatkowe obniżki od dochodu lub premie inwestycyjne`,
    },
    {
      name: ZelvoUtils.getSumField('dodatkowaObnizka24_01_1995', one.person),
      label: 'Kwota zwolnienia od podatku, na podstawie art. 21 ust. 1 pkt 63a ustawy',
      when: isOnPit36,
    },
    {
      name: ZelvoUtils.getSumField('doch_zwol_art21_1_63b', one.person),
      label: 'Kwota zwolnienia od podatku na nową inwestycję (art. 21 ust. 1 pkt 63b ustawy)',
      from: '2018',
      to: '2021',
    },
    {
      name: ZelvoUtils.getSumField('dochodZwolnionyOdPodatkuStrefyEkonom', one.person),
      label: 'Kwota dodatkowej obniżki',
      when: isOnPit36,
    },
    {
      name: ZelvoUtils.getSumField('dochodZwolnionyOdPodatkuArt21Ust1Pkt53a', one.person),
      label:
        'Kwota dochodu zwolnionego od podatku - na podstawie przepisów wykonawczych do ustawy z dnia 20 października 1994 o specjalnych strefach ekonomicznych',
      to: '2021',
      when: isOnPit36,
    },
  ],
  when: ({ dane, joint }) =>
    one.person === 'podatnik' ? dane.strefy_ekonomiczne : joint && (dane.strefy_ekonomiczne || dane.malzonek_strefy_ekonomiczne),
});

/** Past losses, and what economic zones and new investments bring; both persons stand on one page. */
export const pastLosses: PageContent<DaneKreatora> = {
  rows: [
    {
      heading: 'Odliczenia',
      link: {
        label: 'Więcej o stracie podatkowej',
        title: `Czytaj na ${deployment.sites.zelvoName}: rozliczenie straty podatkowej`,
        url: T.linkRozliczenieStraty,
      },
    },
    {
      notice: ({ rok }) => `${lossRule(rok)} ${rok < '2022' ? 'Wpisz najwyżej tyle, ile masz tego dochodu.' : COVERED_LOSS}`,
      style: 'info',
      when: ({ dane }) => dane.straty_z_lat_ubieglych,
    },
    { block: [...persons.map(lossRows), sourceOfLoss], when: ({ dane }) => dane.straty_z_lat_ubieglych },
    ...persons.map(exemptionRows),
  ],
};

export class DOdliczeniaPodatnika extends BaseKreatorPage {
  override readonly content = pastLosses;
}
