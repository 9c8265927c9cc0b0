import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import { askAboutAdvance } from '#kreator/content/askAboutAdvance';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { earnedBy } from '#pit/revenueOf';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { askAboutDividends, taxOnDividends, withheldFromDividends } from '#przychody/dividends';
import { askAboutPaidTwice } from '#przychody/ownAdvances';
import { T } from '#texts/T';
import { type Person, persons } from '../persons';

/** For whom the pages of a liability are: incomes abroad ask for those who have them. */
export interface LiabilityProps {
  czyPodatnik?: boolean;
  zMalzonkiem?: boolean;
}

export function personsShown({ czyPodatnik = true, zMalzonkiem }: LiabilityProps): Person[] {
  return persons.filter(({ person }) => (person === 'podatnik' ? czyPodatnik : zMalzonkiem));
}

/** Taxes that both persons have in members of their own. */
type FlatTax = `kwota_pit36_${'zryczaltowany_nie_pobrany' | 'zryczaltowany_zagranica' | 'zagranica_30a_9' | 'zagranica_30a_10'}`;

const prefixOf = (person: Person['person']) => (person === 'podatnik' ? '' : 'malzonek_');

function rowsOf({ genitive, person }: Person, isJoint: boolean): ContentRow<DaneKreatora>[] {
  const prefix = prefixOf(person);
  const tax = (name: FlatTax, heading: string, explained = {}): ContentRow<DaneKreatora>[] => [
    { heading },
    { name: `${prefix}${name}`, label: 'Kwota podatku', ...explained },
  ];
  return [
    ...(isJoint ? [{ heading: `Rozliczenie ${genitive}:` }] : []),
    { heading: `Samodzielnie wpłacone należne zaliczki przez ${genitive}` },
    { name: ZelvoUtils.getSumField('zap_zalSam', person), label: 'Suma (bez zaliczek z własnej firmy)' },
    ...tax('kwota_pit36_zryczaltowany_nie_pobrany', 'Zryczałtowany podatek dochodowy, jeżeli nie został pobrany przez płatnika'),
    ...tax(
      'kwota_pit36_zryczaltowany_zagranica',
      'Zryczałtowany podatek obliczony od przychodów (dochodów), o których mowa w art. 30a ust. 1 punkt 1-5, uzyskany poza granicami RP',
      taxOnDividends,
    ),
    ...tax(
      'kwota_pit36_zagranica_30a_9',
      'Podatek od dywidend i odsetek (nie od pensji) zapłacony za granicą, w złotych (art. 30a ust. 9)',
      withheldFromDividends,
    ),
    {
      block: tax('kwota_pit36_zagranica_30a_10', 'Podatek zapłacony za granicą przeliczony na złote (art. 30a ust. 10)'),
      to: '2016',
    },
  ];
}

/** Advances that a person has paid without a payer, and flat taxes that nobody has withheld. */
export function liability(props: LiabilityProps): PageContent<DaneKreatora> {
  return {
    rows: [
      { notice: T.polaMogaZostacPuste, style: 'info' },
      ...personsShown(props).flatMap((one) => rowsOf(one, Boolean(props.zMalzonkiem))),
    ],
    remarks: ({ dane }) =>
      personsShown(props).flatMap(({ person }) => [
        ...askAboutAdvance<DaneKreatora>(
          ZelvoUtils.getSumField('zap_zalSam', person),
          dane.sumyOsoby(person).zap_zalSam,
          earnedBy(dane, person),
        ),
        ...askAboutPaidTwice(dane.sumyOsoby(person)),
        ...askAboutDividends(
          dane,
          `${prefixOf(person)}kwota_pit36_zryczaltowany_zagranica`,
          `${prefixOf(person)}kwota_pit36_zagranica_30a_9`,
        ),
      ]),
  };
}

export class DPit36ObliczenieZobowiazania extends BaseKreatorPage<LiabilityProps & BaseKreatorPageProps> {
  override readonly content = liability(this.props);
}
