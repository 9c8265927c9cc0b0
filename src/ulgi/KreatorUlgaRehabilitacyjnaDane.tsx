import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import { ContentRows } from '#kreator/content/ContentRows';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneUlgi } from '#pit/DaneUlgi';
import { uncountedIncome } from '#pit/dependantsIncome';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import type { Period } from '#settings/taxYears';
import { T } from '#texts/T';
import { FormErrorVO } from '#ui/FormErrorVO';
import { format } from '#util/format';
import { ObjectUtil } from '#util/ObjectUtil';
import { ownIncomeRow } from './ownIncome';
import { persons } from './persons';

type Page = ContentContext<DaneUlgi>;
type Row = ContentRow<DaneUlgi>;

const money = ZelvoUtils.formatAmountNoWrap;

/** The page's person deducts for himself, or for somebody whom he keeps. */
const SELF = 'podatnik';
const DEPENDANT = 'na_utrzymaniu';

/** What medicines have cost in each month. */
const medicines = Config.MONTHS_KEYS.map((month, index) => ({
  name: `leki_${month}` as const,
  label: Config.MONTHS[index],
}));

interface Expense extends Period {
  name: MemberName<DaneUlgi>;
  label: string;
  /** What counts. */
  help?: string;
  /** The most that is deducted, and what the notice of it calls the expense. */
  limit?: (year: string) => number;
  called?: string;
  /** The limit is there once for whoever deducts, however many disabled persons there are. */
  once?: boolean;
}

const expenses: Expense[] = [
  {
    name: 'przewodnicy',
    label: 'Koszt przewodników osób niepełnosprawnych',
    limit: Stale.limitPrzewodnicy,
    called: 'przewodników',
  },
  {
    name: 'pies_przewodnik',
    label: 'Utrzymanie psa asystującego',
    limit: Stale.limitPiesPrzewodnik,
    called: 'utrzymanie psa asystującego',
  },
  {
    name: 'samochod',
    label: 'Użytkowanie samochodu (bez rachunków, łącznie za wszystkie osoby)',
    limit: Stale.limitNiepelnosprawnySamochod,
    called: 'używanie samochodu',
    once: true,
  },
  {
    name: 'pieluchy',
    label: 'Wydatki na pieluchomajtki, pieluchy anatomiczne, chłonne majtki, podkłady i wkłady anatomiczne',
    limit: Stale.limitNiepelnosprawnyPieluchy,
    called: 'pieluchomajtki, pieluchy anatomiczne, chłonne majtki, podkłady i wkłady anatomiczne',
    from: '2021',
  },
  { name: 'opiekun', label: 'Wydatki poniesione na opiekuna osoby niepełnosprawnej', from: '2021' },
  {
    name: 'inne_wydatki',
    label: 'Inne wydatki',
    help: 'Np. sprzęt, turnus i zabiegi rehabilitacyjne, przystosowanie mieszkania, ale nie wizyty u lekarza, badania ani operacje.',
  },
];

/** The two groups of expenses, each with the box that opens it. */
const groups = {
  _odlicza_leki: medicines.map(({ name }) => name),
  _odlicza_inne: expenses.map(({ name }) => name),
};

const incomeLimit = ({ rok }: Page) => Stale.limitNiepelnosprawniDochod(rok);
const isTooRich = (page: Page) =>
  page.data.kto_to_jest === DEPENDANT && Number(page.data.dochod_na_utrzymaniu) > incomeLimit(page);
const isEntitled = (page: Page) => page.data.kto_to_jest && !isTooRich(page);

function Months({ page }: { page: Page }) {
  return (
    <div className="months">
      <ContentRows page={page} rows={medicines} />
    </div>
  );
}

/** Those for whom the page's person deducts. */
const beneficiariesOf = ({ dane, isPodatnik }: Page) => (isPodatnik ? dane.ulgiRehabPodatnik : dane.ulgiRehabMalzonek).source;

function expenseRows({ called, from, help, label, limit = () => Number.POSITIVE_INFINITY, name, once }: Expense): Row {
  return {
    block: [
      { name, label, help, props: { inlineHelp: true } },
      {
        notice: ({ rok }) => `Program automatycznie ogranicza kwotę na ${called} do limitu ${money(limit(rok))}`,
        style: 'warning',
        when: (page) => {
          const entries = once ? beneficiariesOf(page) : [page.data];
          return Number(page.data[name]) > 0 && ObjectUtil.summary3(entries.map((entry) => entry[name])) > limit(page.rok);
        },
      },
    ],
    from,
  };
}

/** What is deducted for one disabled person. */
export const disabledPerson: PageContent<DaneUlgi> = {
  record: 'entry',
  rows: [
    {
      heading: 'Ulga na cele rehabilitacyjne',
      link: { label: 'Więcej o uldze rehabilitacyjnej', url: T.linkUlgaRehabilitacyjna },
    },
    {
      name: 'kto_to_jest',
      type: FieldTypes.RADIO_GROUP,
      label: 'Kto jest osobą niepełnosprawną',
      props: ({ isPodatnik }) => ({
        dataProvider: [
          { id: SELF, label: isPodatnik ? 'Podatnik' : 'Małżonek' },
          { id: DEPENDANT, label: 'Osoba na utrzymaniu (bliska rodzina)' },
        ],
      }),
    },
    {
      block: [
        { statement: 'Emeryturę lub rentę wpisz brutto.' },
        {
          name: 'dochod_na_utrzymaniu',
          label: 'Dochód osoby niepełnosprawnej',
          help: ({ rok }) => `${format(T.kreatorUlgaRehabDochod, rok)} ${uncountedIncome(rok)}`.trim(),
          // Nobody gets the relief for having left it out.
          required: true,
          props: { acceptUndefined: true },
        },
      ],
      when: ({ data }) => data.kto_to_jest === DEPENDANT,
    },
    {
      notice: (page) =>
        `Dochód osoby niepełnosprawnej na utrzymaniu nie może przekraczać ${money(incomeLimit(page))}. Dla tej osoby nie można skorzystać z ulgi. ${uncountedIncome(page.rok)}`.trim(),
      style: 'warning',
      when: isTooRich,
    },
    {
      block: [
        {
          name: '_odlicza_leki',
          type: FieldTypes.CBX,
          label: 'Odliczam wydatki na zakup leków',
        },
        {
          block: [
            { separator: true },
            {
              heading: (
                <>
                  Wpisz <b>pełne kwoty wydatków</b> na zakup leków zapisanych przez specjalistę w danym miesiącu
                </>
              ),
              help: ({ rok }) =>
                `Zgodnie z obowiązującymi przepisami, odliczając wydatki na leki, można odliczyć jedynie nadwyżkę kwoty ponad ${Stale.limitLekow(rok)} zł miesięcznie. Poniżej należy wpisać <b>pełne kwoty wydatków</b> na leki - program sam obliczy przysługujące kwoty odliczenia.`,
            },
            { draw: Months },
            {
              notice: ({ rok }) =>
                `Kwotę ulgi stanowi nadwyżka wydatków w danym miesiącu na leki ponad ${Stale.limitLekow(rok)} zł, niższe kwoty nie będą brane pod uwagę`,
              style: 'warning',
              when: ({ data, rok }) =>
                medicines.some(({ name }) => Number(data[name]) > 0 && Number(data[name]) < Stale.limitLekow(rok)),
            },
          ],
          when: ({ data }) => data._odlicza_leki,
        },
        {
          name: '_odlicza_inne',
          type: FieldTypes.CBX,
          label: 'Odliczam wydatki na przewodników, samochód i inne (bez zwróconych przez fundusz)',
        },
        { block: [{ separator: true }, ...expenses.map(expenseRows)], when: ({ data }) => data._odlicza_inne },
        ...persons.map((one) =>
          ownIncomeRow<DaneUlgi>(
            one,
            ({ data, type }) => (type === one.person ? ObjectUtil.summary(data, ...Object.values(groups).flat()) : 0),
            ': wpisz wtedy te wydatki u niego jako na osobę na utrzymaniu',
          ),
        ),
      ],
      when: isEntitled,
    },
  ],
  open: ({ data }) => {
    data._odlicza_leki = ObjectUtil.summary(data, ...groups._odlicza_leki) > 0;
    data._odlicza_inne = ObjectUtil.summary(data, ...groups._odlicza_inne) > 0;
  },
  change: (page, name) => {
    if (name === '_odlicza_leki' || name === '_odlicza_inne') swapAmounts(page, name);
  },
  check: (page) => {
    const { _odlicza_inne, _odlicza_leki } = page.data;
    if (isEntitled(page) && !_odlicza_leki && !_odlicza_inne) {
      const unsaid = 'Zaznacz, jakie wydatki odliczasz, lub wróć i zrezygnuj z odliczenia dla tej osoby';
      return [new FormErrorVO(unsaid, '_odlicza_leki')];
    }
    if (page.rok < '2022' || !isTooRich(page)) return [];
    const message = `Dochód osoby niepełnosprawnej na utrzymaniu nie może przekraczać ${money(incomeLimit(page))}. Popraw kwotę lub wróć i zrezygnuj z odliczenia dla tej osoby`;
    return [new FormErrorVO(message, 'dochod_na_utrzymaniu')];
  },
  remarks: (page) => {
    const { data } = page;
    const isEmpty = isEntitled(page) && !ObjectUtil.summary(data, ...Object.values(groups).flat());
    if (data.kto_to_jest && !isEmpty) return [];
    const question = 'Nie wpisano żadnych wydatków, więc nic nie zostanie odliczone. Czy chcesz wrócić do wpisywania danych?';
    return [{ id: 'expenses', question, field: data.kto_to_jest ? '_odlicza_leki' : 'kto_to_jest' }];
  },
  save: ({ dane, data, type }) => {
    data.nazwa = data.kto_to_jest === SELF ? dane.daneOsoby(type).getDefaultTitle() : '';
  },
};

/** Amounts that are not shown do not count; they come back when their box is ticked again. */
function swapAmounts({ data, replaced }: Page, box: keyof typeof groups): void {
  const aside = replaced.get(box) ?? Object.fromEntries(groups[box].map((name) => [name, 0]));
  replaced.set(box, Object.fromEntries(groups[box].map((name) => [name, data[name]])));
  Object.assign(data, aside);
}

export class KreatorUlgaRehabilitacyjnaDane extends BaseKreatorPage {
  override readonly content = disabledPerson;
}
