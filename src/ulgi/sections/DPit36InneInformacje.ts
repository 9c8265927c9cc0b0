import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { FieldName, MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import type { TaxYear } from '#settings/taxYears';
import { T } from '#texts/T';
import { type Person, persons, personsOf } from '../persons';
import { openSuspension, saveSuspension, suspensionRow } from './suspension';

type Page = ContentContext<DaneKreatora>;

const ATTACHMENTS = 'Informacja o liczbie certyfikatów rezydencji i SSE-R';
const PRICE_REPORTS = 'Informacja o liczbie sprawozdań o cenach transakcyjnych';
const ALL_ATTACHMENTS = `${PRICE_REPORTS}, certyfikatów rezydencji i SSE-R`;

/** How the sums say what a person does with the method of exchange differences. */
const [CHOSEN, GIVEN_UP] = [1, 2];

const box = (name: FieldName<DaneKreatora>, label: string, when?: (page: Page) => unknown): ContentRow<DaneKreatora> => ({
  name,
  type: FieldTypes.CBX,
  label,
  when,
});

const prefixOf = ({ person }: Person) => (person === 'podatnik' ? '' : 'malzonek_');
/** Two boxes of a person of which one takes the other back. */
const pairsOf = (one: Person) =>
  [
    [`_art_14b_ust_2_${one.person}`, `_rezygnuje_art_14b_ust_2_${one.person}`],
    [`${prefixOf(one)}zwolnienie_z_podatku_dochodowego_akt_rok`, `${prefixOf(one)}zwolnienie_z_podatku_dochodowego`],
  ] as const;

/** Statements on documents of transfer prices. The attachments of a business hold them, numbered from 1. */
const documentsOf = ({ nominative }: Person): { label: string; to: TaxYear }[] => [
  {
    label: 'Oświadczenie o sporządzeniu dokumentacji podatkowej, o którym mowa w art. 25a ust. 7 ustawy (PIT/B i PIT/DS)',
    to: '2017',
  },
  {
    label: `${nominative} był obowiązany do sporządzenia elementu dokumentacji podatkowej, o którym mowa w art. 25a ust. 2d ustawy (PIT/B i PIT/DS)`,
    to: '2018',
  },
  {
    label: `${nominative} był obowiązany do sporządzenia elementu dokumentacji podatkowej, o którym mowa w art. 25a ust. 2d pkt 2 ustawy (PIT/B i PIT/DS)`,
    to: '2018',
  },
];
const DOCUMENTS = [1, 2, 3] as const;
const [YES, NO] = [1, 2];
const documentBox = ({ person }: Person, number: (typeof DOCUMENTS)[number]) =>
  `_pitb_art25_${number}_${person === 'podatnik' ? 'p' : 'm'}` as const;

const hasBusinessForms = ({ dane }: Page, { person }: Person) =>
  dane.czyPITBR(person) || (person === 'podatnik' ? dane.liczbaPITDS_P : dane.liczbaPITDS_M)! > 0;

const hasPartnerships = ({ dane }: Page) => dane.czyPITBR() || dane.czyPITBR('malzonek');

function declarationsOf(one: Person): ContentRow<DaneKreatora> {
  const { nominative, person } = one;
  const sums = (name: MemberName<SumyPrzychody>) => ZelvoUtils.getSumField(name, person);
  const [[method, noMethod], [thisYear, earlier]] = pairsOf(one);
  return {
    block: [
      { heading: `Zaznacz dla ${one.genitive}` },
      {
        ...box(`art29_${person}`, 'Opodatkowanie w sposób przewidziany w art. 29 ust. 4 ustawy', ({ dane }) => !dane.czyPIT36L()),
        to: '2021',
      },
      {
        ...box(
          `${person}_zwrot_niewykorzystanego_odliczenia_26ea`,
          `${nominative} występuje o zwrot niewykorzystanego odliczenia na podstawie art. 26ea ustawy`,
        ),
        from: '2017',
      },
      {
        ...box(
          `${person}_dokumentacja_szkodliwa_konkurencja`,
          `${nominative} był obowiązany do sporządzenia dokumentacji, o której mowa w art. 25a ust. 1 ustawy`,
        ),
        help: `${nominative} był zobowiązany do sporządzenia dokumentacji dotyczącej transakcji z zagranicznymi podatnikami, którzy stosują szkodliwą konkurencję podatkową`,
        to: '2018',
      },
      box(thisYear, 'Korzysta w aktualnym roku podatkowym ze zwolnienia na podst. art. 44 ust. 7a ustawy', ({ dane }) =>
        dane.czyPIT36(),
      ),
      box(earlier, 'Zwolnienie z podatku dochodowego w ciągu ostatnich 5 lat'),
      {
        block: documentsOf(one).map(({ label, to }, index) => ({ ...box(documentBox(one, DOCUMENTS[index]), label), to })),
        when: (page) => hasBusinessForms(page, one),
      },
      {
        ...box(sums('art_23q'), `${nominative} dokonał korekty cen transferowych, o której mowa w art. 23q ustawy`),
        from: '2019',
        to: '2021',
      },
      {
        block: [
          box(
            sums('art_14_ust_1j'),
            `${nominative} wybrał metodę ustalania daty powstawania przychodów na podstawie art. 14 ust. 1j ustawy`,
          ),
          box(method, `${nominative} wybrał metodę ustalania różnic kursowych, o której mowa w art. 14b ust. 2 ustawy`),
          box(
            noMethod,
            `${nominative} rezygnuje ze stosowania metody ustalania różnic kursowych, o których mowa w art. 14b ust. 2 ustawy`,
          ),
          box(sums('art_24a_ust_5'), `${nominative} wybrał prowadzenie ksiąg rachunkowych na podstawie art. 24a ust. 5 ustawy`),
          {
            ...box(
              sums('sprawozdanie_APAP'),
              `${nominative} złożył sprawozdanie o realizacji uprzedniego porozumienia cenowego APA-P`,
            ),
            from: '2020',
          },
          suspensionRow(person, hasPartnerships),
        ],
        from: '2019',
      },
    ],
    when: (page) => personsOf(page).includes(one),
  };
}

/** What a person declares beside the incomes, and which rarer sections follow. */
export const declarations: PageContent<DaneKreatora> = {
  rows: [
    { notice: T.nieKazdegoDotyczy, style: 'info' },
    ...persons.map(declarationsOf),
    { heading: 'Pozostałe' },
    box('zryczaltowany_dochodowy_29_30_31', 'Zryczałtowany podatek dochodowy (art. 30g, 29, 30 i 30a)'),
    box('odsetki_naliczone', 'Odsetki naliczone z tytułu błędnego ujęcia składnika majątku jako innego niż środek trwały'),
    box('zwiekszenie_podstawy', 'Zwiększenie podstawy opodatkowania / zmniejszenie straty'),
    { ...box('sprawozdanie_finansowe', PRICE_REPORTS, ({ dane }) => dane.czyPIT36L()), to: '2019' },
    { ...box('sprawozdanie_finansowe', ALL_ATTACHMENTS, ({ dane }) => dane.czyPIT36()), to: '2019' },
    { ...box('sprawozdanie_finansowe', ATTACHMENTS, ({ dane }) => dane.czyPIT36()), from: '2020', to: '2021' },
    { ...box('informacje_zalaczniki', ATTACHMENTS, ({ dane }) => dane.czyPIT36() || dane.czyPIT37()), from: '2022' },
    { ...box('doliczenie_podatku', 'Doliczenie do podatku'), to: '2021' },
    {
      ...box(
        'doliczenie_podatku',
        'Doliczenie do podatku (w tym cofnięte wsparcie nowej inwestycji, przychody i koszty uzyskane w okresie zawieszenia działalności)',
      ),
      from: '2022',
    },
  ],
  open(page) {
    for (const one of persons) {
      const [[method, noMethod]] = pairsOf(one);
      for (const number of DOCUMENTS) {
        const answer = page.dane.sumyOsoby(one.person).dzialGosp[`pitb_art25_${number}`];
        Object.assign(page.dane, { [documentBox(one, number)]: Number(answer) === YES });
      }
      const stored = Number(page.dane.sumyOsoby(one.person).art_14b_ust_2);
      Object.assign(page.dane, { [method]: stored === CHOSEN, [noMethod]: stored === GIVEN_UP });
      openSuspension(page, one.person);
    }
  },
  change(page, name, value) {
    if (!value) page.dane.zerujOdliczenia(name);
    for (const pair of value ? persons.flatMap(pairsOf) : []) {
      const index = (pair as readonly string[]).indexOf(name);
      if (index >= 0) Object.assign(page.dane, { [pair[1 - index]]: false });
    }
    keepAnswers(page);
  },
  save: keepAnswers,
};

/** Puts the boxes of the page where the return has their answers. */
function keepAnswers(page: Page): void {
  for (const one of persons) {
    const [[method, noMethod]] = pairsOf(one);
    const { dane } = page;
    const { dzialGosp } = dane.sumyOsoby(one.person);
    for (const number of DOCUMENTS) dzialGosp[`pitb_art25_${number}`] = dane[documentBox(one, number)] ? YES : NO;
    dane.sumyOsoby(one.person).art_14b_ust_2 = dane[method] ? CHOSEN : dane[noMethod] ? GIVEN_UP : 0;
    saveSuspension(page, one.person);
  }
}

export class DPit36InneInformacje extends BaseKreatorPage {
  override readonly content = declarations;
}
