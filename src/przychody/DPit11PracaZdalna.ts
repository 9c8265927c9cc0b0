import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { wiekRowne0 } from '#pit/rounding';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { ObjectUtil } from '#util/ObjectUtil';
import { askTogether } from './askTogether';
import { COSTS_HELP, CREATORS_COSTS, findMissingCosts, listCostKinds, MANDATE_COSTS, monthlyCosts } from './costKinds';
import { KreatorPrzychody } from './KreatorPrzychody';
import { advancesPaid, askAboutAdvancesPaid } from './ownAdvances';
import { findDeductible, ownHealth } from './voluntaryHealth';

type Page = ContentContext<DanePrzychody>;
type Row = ContentRow<DanePrzychody>;
type Member = MemberName<DanePrzychody>;

interface Section {
  label: string;
  revenue: Member;
  cost: Member;
  income: Member;
  /** Revenue with costs of half of it. */
  creative?: [revenue: Member, cost: Member];
  /** The member that says whether there is such income. */
  flag: Member;
}

const SECTIONS: readonly Section[] = [
  {
    label: 'Należności ze stosunku pracy',
    revenue: 'przychStosPracy',
    cost: 'kosztStosPracy',
    income: '_dochodStosPracy',
    creative: ['przychStosPracyArt22', 'kosztStosPracyArt22'],
    flag: 'pracaZdalnie',
  },
  {
    label: 'Należności ze stosunku pracy otrzymane do ukończenia 26. roku życia',
    revenue: 'przychStosPracyDo26Roku',
    cost: 'kosztStosPracyDo26Roku',
    income: '_dochodStosPracyDo26Roku',
    creative: ['przychStosPracyArt22Do26Roku', 'kosztStosPracyArt22Do26Roku'],
    flag: 'pracaDo26Zdalnie',
  },
  {
    label: 'Należności ze stosunku pracy otrzymane od ukończenia wieku emerytalnego',
    revenue: 'przychStosPracyEmeryt',
    cost: 'kosztStosPracyEmeryt',
    income: '_dochStosPracyEmeryt',
    creative: ['przychStosPracyArt22Emeryt', 'kosztStosPracyArt22Emeryt'],
    flag: 'pracaEmerytZdalnie',
  },
  {
    label: 'Działalność wykonywana osobiście',
    revenue: 'przychDzialOsobista',
    cost: 'kosztDzialOsobista',
    income: '_dochodDzialOsobista',
    flag: 'dzialOsobistaZdalnie',
  },
  {
    label: 'Należności z tytułu umowy zlecenia',
    revenue: 'przychUmZlec',
    cost: 'kosztUmZlec',
    income: '_dochodUmZlec',
    flag: 'zlecenieZdalnie',
  },
  {
    label: 'Należności z tytułu umowy zlecenia otrzymane do ukończenia 26. roku życia',
    revenue: 'przychUmZlecDo26Roku',
    cost: 'kosztUmZlecDo26Roku',
    income: '_dochodUmZlecDo26Roku',
    flag: 'zlecenie26Zdalnie',
  },
  {
    label: 'Należności z tytułu umowy zlecenia otrzymane od ukończenia wieku emerytalnego',
    revenue: 'przychUmZlecEmeryt',
    cost: 'kosztUmZlecEmeryt',
    income: '_dochUmZlecEmeryt',
    flag: 'zlecenieEmerytZdalnie',
  },
];

const [EMPLOYMENT] = SECTIONS;
const amountsOf = ({ cost, creative, revenue }: Section) => [revenue, cost, ...(creative ?? [])];
/** Its costs are a lump sum. */
const isJob = ({ creative }: Section) => Boolean(creative);
const isEmpty = (data: DanePrzychody, names: readonly Member[]) => ObjectUtil.summary(data, ...names) === 0;

/** What the payer has left untaxed: the total, and what it is made of. */
const EXEMPT = {
  ofYoung: {
    total: '_przychStosPracyIUmowyZleceniaDo26RokuLimit',
    parts: ['przychStosPracyDo26RokuLimit', 'przychUmZlecDo26RokuLimit'],
    points: '148',
    relief: 'ulga dla młodych',
    sum: 'Suma przychodów zwolnionych od podatku do 26. roku życia',
  },
  ofOthers: {
    total: '_przychStosPracyIUmowyZleceniaPolskiLadLimit',
    parts: ['przychStosPracyPolskiLadLimit', 'przychUmZlecPolskiLadLimit'],
    points: '152-154',
    relief: 'ulga na powrót, dla rodzin 4+ lub dla pracujących seniorów',
    sum: 'Suma przychodów zwolnionych od podatku',
  },
} as const satisfies Record<string, { total: Member; parts: Member[]; points: string; relief: string; sum: string }>;

const RELIEFS = {
  ulgaNaPowrot: 'Ulga na powrót',
  ulga4Plus: 'Ulga dla rodzin 4+',
  ulgaEmeryt: 'Ulga dla pracujących seniorów',
};
const RELIEF_NAMES = Object.keys(RELIEFS) as (keyof typeof RELIEFS)[];

const OF_WORKS = [
  'Przychód według art. 22 ust. 9 pkt 3 ustawy',
  `Koszt uzyskania przychodu według art. 22 ust. 9 pkt 3 ustawy (${CREATORS_COSTS})`,
];

const sectionRow = (section: Section): Row => ({
  group: section.label,
  name: section === EMPLOYMENT ? undefined : section.flag,
  rows: [
    { name: section.revenue, label: 'Przychód' },
    {
      name: section.cost,
      label: ({ data, rok }) => `Koszty uzyskania przychodów (${isJob(section) ? monthlyCosts(data, rok) : MANDATE_COSTS})`,
      help: section === EMPLOYMENT ? COSTS_HELP : undefined,
    },
    { name: section.income, label: 'Dochód', enabled: false },
    ...(section.creative ?? []).map((name, index) => ({ name, label: OF_WORKS[index] })),
  ],
});

function sum({ data }: Page): void {
  const of = (name: Member) => Number(data[name] ?? 0);
  for (const { cost, creative, income, revenue } of SECTIONS) {
    const ofWorks = creative ? of(creative[0]) - of(creative[1]) : 0;
    Object.assign(data, { [income]: wiekRowne0(of(revenue) - of(cost) + ofWorks) });
  }
  for (const { parts, total } of Object.values(EXEMPT)) Object.assign(data, { [total]: ObjectUtil.summary(data, ...parts) });
}

/** How much more is exempt, in all incomes of the person, than the law allows. */
function findExcess({ dane, data, rok, type }: Page): string[] {
  const limit = Stale.limitZwolnieniaDo26rz(rok) ?? 0;
  const others = dane.przychodyOsoby(type).source.filter(({ id }) => id !== data.id);
  const totals = Object.values(EXEMPT).map(({ total }) => Number(data[total]));
  const exempt = others.reduce((total, { sumLimit85528 }) => total + sumLimit85528, totals[0] + totals[1]);
  if (exempt <= limit) return [];
  return Object.values(EXEMPT)
    .filter(({ total }) => Number(data[total]) > 0)
    .map(
      ({ sum }) =>
        `${sum} jest wyższa niż dopuszczalny limit (${ZelvoUtils.formatAmountNoWrap(limit)}) o kwotę ${ZelvoUtils.formatAmountNoWrap(exempt - limit)}. W tym wypadku należy przenieść tę kwotę różnicy do przychodów opodatkowanych i odpowiednio też uwzględnić składki społeczne i zdrowotne.`,
    );
}

/** Work at home for an employer abroad, who files no PIT-11. */
export const remoteWork: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      name: 'stosunek_pracy',
      type: FieldTypes.RADIO_GROUP,
      label: 'Koszty uzyskania przychodu z umowy o pracę',
      required: ({ data }) => !isEmpty(data, SECTIONS.filter(isJob).flatMap(amountsOf)),
      props: ({ rok }) => ({ dataProvider: listCostKinds(rok) }),
    },
    { heading: 'Źródła przychodów' },
    ...SECTIONS.map(sectionRow),
    { heading: 'Składki na ubezpieczenia społeczne' },
    { name: 'skladkiSpol', label: 'Ubezpieczenie społeczne' },
    { name: 'skladkiSpolDo26Roku', label: 'Ubezpieczenie społeczne dla osób poniżej 26. roku życia' },
    {
      name: 'skladkiSpolDo26RokuLimit',
      label: 'Ubezpieczenie społeczne dla osób poniżej 26. roku życia od przychodów zwolnionych',
    },
    ...ownHealth('Składki na ubezpieczenie zdrowotne'),
    ...advancesPaid,
    {
      heading: 'Przychody, o których mowa w art. 20 ust. 1 ustawy lub informacje o przychodach zwolnionych z podatku',
    },
    {
      group: 'Informacja o przychodach zwolnionych od podatku',
      name: 'exempt',
      rows: Object.values(EXEMPT).flatMap(({ parts, points, relief, total }): Row[] => [
        {
          name: total,
          label: `Przychody ze stosunku pracy i stosunków pokrewnych oraz z umów zlecenia, o których mowa w art. 21 ust. 1 pkt ${points} ustawy: ${relief}`,
          enabled: false,
        },
        { name: parts[0], label: `W tym przychody ze stosunku pracy i stosunków pokrewnych (${relief})` },
        { name: parts[1], label: `W tym przychody z umów zlecenia (${relief})` },
      ]),
    },
    {
      group: 'Rodzaj przychodu zwolnionego od podatku',
      name: 'reliefs',
      rows: RELIEF_NAMES.map((name) => ({ name, type: FieldTypes.CBX, label: RELIEFS[name] })),
    },
  ],
  open: sum,
  change(page, name) {
    findDeductible(page, name);
    sum(page);
  },
  remarks(page) {
    const { data } = page;
    const isUnnamed = !isEmpty(data, EXEMPT.ofOthers.parts) && !RELIEF_NAMES.some((name) => data[name]);
    const doubts = askTogether([
      ...findMissingCosts(data),
      ...findExcess(page),
      ...(isUnnamed
        ? [
            'Suma przychodów zwolnionych jest większa niż 0, ale nie został zaznaczony rodzaj przychodu zwolnionego - zaznacz właściwe pola lub usuń odpowiednie kwoty, jeżeli zwolnienie nie przysługuje',
          ]
        : []),
    ]);
    return [...doubts, ...askAboutAdvancesPaid(page)];
  },
  save({ data }) {
    for (const section of SECTIONS)
      Object.assign(data, { [section.flag]: section === EMPLOYMENT || !isEmpty(data, amountsOf(section)) });
  },
};

export class DPit11PracaZdalna extends KreatorPrzychody {
  override readonly content = remoteWork;
}
