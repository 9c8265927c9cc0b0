import { ValidationUtil } from '#checks/ValidationUtil';
import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import { ContentRows } from '#kreator/content/ContentRows';
import type { ContentRow, PageContent, PageError } from '#kreator/content/PageContent';
import { chooseWholeYear, clearMonths, fillMonths, hasMonths, hasWholeYear, isClaimed } from '#pit/childMonths';
import { DaneDziecko } from '#pit/DaneDziecko';
import { SINGLE_PARENT } from '#pit/manners';
import { ObliczPity } from '#pit/ObliczPity';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { FormErrorVO } from '#ui/FormErrorVO';
import { DataFormatter } from '#util/DataFormatter';
import { ObjectUtil } from '#util/ObjectUtil';
import { isSettled, type Person, persons, personsOf } from './persons';

type Page = ContentContext<DaneDziecko>;
type Row = ContentRow<DaneDziecko>;

const OF_AGE = 18;
const NO_MONTHS = 'Nie zaznaczono żadnego miesiąca, więc odliczenie na to dziecko wyniesie 0 zł. Czy tak ma być?';
const yearlyLimit = ({ rok }: Page) => 12 * Stale.limitUlgaNaDzieckoMiesiac4(rok);
const overLimit = (page: Page) =>
  `Odliczenie nie może przekroczyć rocznego limitu kwoty ${ZelvoUtils.formatAmountNoWrap(yearlyLimit(page))}`;

const isOfAge = ({ data, rok }: Page) => data._wiekDziecka(rok) >= OF_AGE;
const isUnsaid = (page: Page) => isOfAge(page) && !page.data.dziecko_uczy_sie;
const isDue = ({ data }: Page) => data._suma_odliczenia > 0 || isClaimed(data);
/** Months can be ticked, and none is. */
const isUnclaimed = (page: Page) => !isDue(page) && personsOf(page).some(({ person }) => hasMonths(page.data, person));
/** By its age and situation. A child that the other parent deducts is listed without months. */
const isRefused = (page: Page) =>
  !isDue(page) && !isUnclaimed(page) && page.data._validDataUrodzenia && Boolean(page.data.dziecko_uczy_sie);
/** What a child of age may earn. */
const earningsLimit = ({ rok }: Page) => ZelvoUtils.formatAmountNoWrap(Stale.limitDochodPITM(rok));

function whenDue(page: Page): string[] {
  return [
    'Odliczenie wynosi 0 zł. Możesz odliczyć ulgę, jeśli:',
    'dziecko ma mniej niż 18 lat',
    `dziecko ma do 25 lat i uczy się lub studiuje, ale nie zarobiło więcej niż ${earningsLimit(page)} rocznie (renta rodzinna i stypendium z uczelni się nie liczą)`,
    'dziecko w dowolnym wieku pobiera zasiłek pielęgnacyjny lub rentę socjalną',
  ];
}

/** What the child did in the tax year, with its code. */
const situations = (page: Page) => [
  { id: 1, label: 'Uczy się lub studiuje (ulga do ukończenia 25. roku życia lub do miesiąca przed ślubem)' },
  {
    id: 4,
    label: `Uczy się lub studiuje, ale zarobiło więcej niż ${earningsLimit(page)}${page.rok < '2019' ? '' : ' (także bez podatku)'}, nie licząc renty rodzinnej ani stypendium z uczelni (ulga do 18. roku życia)`,
  },
  { id: 2, label: 'Nie uczy się i nie studiuje (ulga do 18. roku życia)' },
  { id: 3, label: 'Otrzymuje zasiłek pielęgnacyjny / rentę socjalną (bez ograniczeń)' },
];

const monthRows = (person: Osoba) =>
  DaneDziecko.MONTHS.map((month, index): Row => {
    const name = `${person}_${month}` as const;
    return { name, type: FieldTypes.CBX, label: Config.MONTHS[index], when: ({ data }) => data[name] !== undefined };
  });
const months = { podatnik: monthRows('podatnik'), malzonek: monthRows('malzonek') };

function Months({ page, person }: { page: Page; person: Osoba }) {
  return (
    <div className="months">
      <ContentRows page={page} rows={months[person]} />
    </div>
  );
}

/** What a person deducts for the child. */
function reliefRow({ dative, genitive, nominative, person, suffix }: Person): Row {
  return {
    block: [
      { heading: nominative, when: ({ joint }) => joint },
      { name: `${person}_kwota`, label: `Odliczenie ${genitive}`, enabled: ({ data }) => data[`recznie${suffix}`] },
      { name: `recznie${suffix}`, type: FieldTypes.CBX, label: `Samodzielnie wpiszę kwotę odliczenia dla ${genitive}` },
      { notice: overLimit, style: 'warning', when: (page) => (page.data[`${person}_kwota`] ?? 0) > yearlyLimit(page) },
      {
        block: [
          { heading: `Odliczenie przysługuje ${dative} za` },
          {
            name: `${person}_caly_rok`,
            type: FieldTypes.CBX,
            label: 'cały rok',
            when: ({ data }) => hasWholeYear(data, person),
          },
          // One of them takes the whole year back.
          { draw: ({ page }) => <Months page={page} person={person} /> },
        ],
        when: ({ data }) => hasMonths(data, person),
      },
    ],
    when: isSettled(person),
  };
}

/** What else the child is to a person. */
function markRow({ genitive, nominative, person, suffix }: Person): Row {
  return {
    block: [
      {
        name: `ulga4Plus${suffix}`,
        type: FieldTypes.CBX,
        label: `Dziecko uprawnia ${genitive} do ulgi dla rodzin 4+`,
        when: ({ dane }) => dane.sumyOsoby(person).ulga4Plus,
      },
      {
        name: `opiekunPrawny${suffix}`,
        type: FieldTypes.CBX,
        label: `${nominative} jest opiekunem prawnym dziecka (nie dotyczy rodziców)`,
      },
    ],
    from: '2022',
    when: isSettled(person),
  };
}

/** A child, and what each parent deducts for it. */
export const childData: PageContent<DaneDziecko> = {
  record: 'entry',
  rows: [
    {
      name: 'PESEL',
      type: FieldTypes.PESEL,
      label: 'PESEL',
      required: ({ data }) => !(data.pierwsze_imie && data.nazwisko && data.data_urodzenia),
    },
    { notice: 'Jeżeli dziecko nie ma określonego numeru PESEL, wpisz imię, nazwisko i datę urodzenia', style: 'info' },
    {
      columns: [
        { name: 'pierwsze_imie', type: FieldTypes.T, label: 'Pierwsze imię', required: ({ data }) => !data.PESEL },
        { name: 'nazwisko', type: FieldTypes.T, label: 'Nazwisko', required: ({ data }) => !data.PESEL },
      ],
    },
    {
      name: 'data_urodzenia',
      type: FieldTypes.ZELVO_DATA_URODZENIA,
      label: 'Data urodzenia',
      required: ({ data }) => !data.PESEL,
      props: { showTodayAction: false },
    },
    {
      notice: 'Dziecko jest pełnoletnie, upewnij się, czy możesz odliczyć ulgę i w jakiej wysokości.',
      style: 'info',
      when: isUnsaid,
    },
    {
      name: 'dziecko_uczy_sie',
      type: FieldTypes.RADIO_GROUP,
      label: 'Dziecko starsze niż 18 lat',
      props: (page) => ({ dataProvider: situations(page) }),
      when: isOfAge,
    },
    {
      notice: (page) => whenDue(page).join('<br>- '),
      style: 'error',
      when: isRefused,
    },
    {
      notice: 'Jeśli nie wychowujesz innego dziecka, zmień też sposób opodatkowania na „indywidualnie”.',
      style: 'error',
      when: (page) => isRefused(page) && page.dane.sposobOpodatowania === SINGLE_PARENT,
    },
    { block: persons.map(markRow), when: ({ data }) => data._validDataUrodzenia },
    {
      block: persons.map(reliefRow),
      // Who claims only the relief for four children deducts nothing for each of them.
      when: (page) => page.dane.wychowanie_dzieci && page.data._validDataUrodzenia && !isUnsaid(page),
    },
  ],
  open: (page) => {
    const { data, rok } = page;
    if (!data.mozliweOdliczenieDorosleDziecko(rok)) clearMonths(data);
    for (const { person } of personsOf(page)) {
      // A child of an earlier return counts for the whole year, whatever its months were then.
      if (data[`${person}_caly_rok`]) chooseWholeYear(data, person);
      else if (!hasMonths(data, person)) fillMonths(data, person, rok);
    }
    compute(page);
  },
  change: (page, name, value) => {
    const { data } = page;
    const [, person, month] = /^(podatnik|malzonek)_(\d\d|caly_rok)$/.exec(name) ?? [];
    if (month === 'caly_rok') chooseWholeYear(data, person as Osoba, Boolean(value));
    else if (month) data[`${person as Osoba}_caly_rok`] = false;
    if (name === 'PESEL') takeBirthDate(data);
    if (['PESEL', 'data_urodzenia', 'dziecko_uczy_sie'].includes(name)) {
      clearMonths(data);
      for (const one of personsOf(page)) fillMonths(data, one.person, page.rok);
    }
    compute(page);
  },
  check: findErrors,
  // Whoever enters a child that the other parent deducts means it.
  remarks: (page) =>
    page.dane.wychowanie_dzieci && isUnclaimed(page)
      ? [{ id: 'months', question: NO_MONTHS, field: 'podatnik_caly_rok', correct: 'Nie, popraw dane' }]
      : [],
};

function compute({ dane, data }: Page): void {
  ObliczPity.odliczeniaDzieci(dane, data);
}

/** A number that is wrong says nothing of the date, nor does the date that came from it. */
function takeBirthDate(child: DaneDziecko): void {
  child.data_urodzenia = ValidationUtil.isValidPESEL(child.PESEL) ? DataFormatter.dateFromPESEL(child.PESEL) : null;
}

function findErrors(page: Page): PageError<DaneDziecko>[] {
  const { dane, data, rok } = page;
  if (data._wiekDziecka(rok) < 0) {
    return [
      new FormErrorVO(`Dziecko urodziło się po ${rok} roku, więc nie daje jeszcze ulgi`, data.PESEL ? 'PESEL' : 'data_urodzenia'),
    ];
  }
  // Both parents share it.
  const amounts = personsOf(page).map(({ person }) => `${person}_kwota` as const);
  const [largest] = amounts.sort((one, other) => (data[other] ?? 0) - (data[one] ?? 0));
  if (ObjectUtil.summary(data, ...amounts) > yearlyLimit(page)) return [new FormErrorVO(overLimit(page), largest)];
  const isListed = dane.dzieci.source.some(({ id, PESEL }) => id !== data.id && PESEL === data.PESEL);
  if (isListed && ValidationUtil.isValidPESEL(data.PESEL)) {
    return [new FormErrorVO('Dane dziecka o tym samym numerze PESEL zostały już dodane wcześniej', 'PESEL')];
  }
  if (isUnsaid(page)) {
    const message = 'Dziecko ukończyło 18. rok życia. Wskaż jedną z opcji, aby skorzystać z ulgi na dziecko';
    return [new FormErrorVO(message, 'dziecko_uczy_sie')];
  }
  // Why, the notice at the field tells.
  return isRefused(page) ? ['Odliczenie wynosi 0 zł. Popraw dane dziecka lub je usuń.'] : [];
}

export class KreatorUlgaDzieciDane extends BaseKreatorPage {
  override readonly content = childData;
}
