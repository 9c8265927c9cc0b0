import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import { countsAny, kindsWith } from '#pit/incomeKinds';
import { MONTHS, sumMonths } from '#pit/months';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { FormErrorVO } from '#ui/FormErrorVO';
import {
  activityOf,
  askAboutPayments,
  BUSINESS,
  DUE_INFO,
  endsQuarter,
  FARM,
  monthNames,
  monthRows,
  paidOn,
  SUM_OF_YEAR,
  type SumsPage,
  sumRow,
  takeBack,
  whose,
} from './months';

const UNTIL_NOVEMBER = MONTHS.slice(0, -1);

/** The months of a PIT-28 hold the lump sum itself. */
const isLumpSum = ({ dane, isPodatnik }: SumsPage) => dane.czyPIT28() && isPodatnik;
const paysQuarterly = ({ data, rok }: SumsPage) => rok >= '2020' && Boolean(data.zaliczki_kwartalne);

function heading(page: SumsPage): string {
  if (isLumpSum(page)) return 'Kwoty ryczałtu należnego obliczone i wykazane w ewidencji (zaokrąglone do pełnych złotych)';
  return `Należne zaliczki na podatek dochodowy z tytułu prowadzenia ${activityOf(page)} ${whose(page)} (zaokrąglone do pełnych złotych)`;
}

function sum(page: SumsPage): void {
  const { data, rok } = page;
  const { dzialGosp } = data;
  paidOn(page, 'business').follow();
  dzialGosp._sumaZaliczek = sumMonths(dzialGosp, 'mies');
  if (isLumpSum(page) && data.autowplaconyRyczalt_28)
    data.wplaconyRyczalt_28 = rok >= '2022' ? dzialGosp._sumaZaliczek : sumMonths(dzialGosp, 'mies', UNTIL_NOVEMBER);
}

/** Until 2021 the lump sum of December is paid with the return, so that only earlier months tell what was paid. */
function sumOfYear(page: SumsPage): string {
  if (!isLumpSum(page) || page.rok >= '2022') return SUM_OF_YEAR;
  return `Znasz tylko sumę za cały rok? Wpisz przy ${paysQuarterly(page) ? 'wrześniu' : 'listopadzie'}, ile zapłaciłeś.`;
}

/** The month whose advance stands for all later ones where they are simplified: since 2022 they are equal from January on. */
const firstEqual = ({ rok }: SumsPage) => (rok < '2022' ? 2 : 1);

/** How the advances are paid; only one of these ways holds at a time. */
const CHOICES = ['zaliczki_kwartalne', 'zaliczki_uproszczone', 'uproszczoneZaliczkiAuto', 'rezygnuje_uproszczone'];

const MEMBERS = MONTHS.flatMap((month) => [`mies${month}`, `zap_mies${month}`] as const);

function copyFirst(page: SumsPage): void {
  const { dzialGosp } = page.data;
  const first = firstEqual(page);
  for (const month of MONTHS.slice(first)) dzialGosp[`mies${month}`] = dzialGosp[`mies${first}`];
}

/** Simplified advances are equal, quarterly ones are three apart: nobody pays both ways. */
function choose({ data }: SumsPage, choice: string, isChosen: boolean): void {
  const { dzialGosp } = data;
  if (choice === 'zaliczki_uproszczone') {
    data.rezygnuje_uproszczone = false;
    data.uproszczoneZaliczkiAuto = isChosen;
    if (isChosen) data.zaliczki_kwartalne = false;
  } else if (choice === 'rezygnuje_uproszczone' || (choice === 'zaliczki_kwartalne' && isChosen)) {
    dzialGosp.zaliczki_uproszczone = false;
  }
  if (!dzialGosp.zaliczki_uproszczone) data.uproszczoneZaliczkiAuto = false;
}

function follow(page: SumsPage, path: string, value: unknown): void {
  const { data } = page;
  const { dzialGosp } = data;
  const name = path.replace('dzialGosp.', '');
  takeBack(page, data, ['wplaconyRyczalt_28'], ['autowplaconyRyczalt_28'], [name, value]);
  const isBack = takeBack(page, dzialGosp, MEMBERS, CHOICES, [name, value]);
  const wereCopied = data.uproszczoneZaliczkiAuto && !isBack;
  if (CHOICES.includes(name)) {
    choose(page, name, Boolean(value));
    // Whoever pays by the quarter has neither months in between nor equal advances that were copied.
    for (const month of paysQuarterly(page) ? MONTHS : [])
      if (!endsQuarter(month) || wereCopied) dzialGosp[`mies${month}`] = dzialGosp[`zap_mies${month}`] = 0;
    paidOn(page, 'business').compare();
  }
  if (data.uproszczoneZaliczkiAuto) copyFirst(page);
  sum(page);
}

/** The advance on a farm is told apart from those on a business, or for the whole year where no month tells of it. */
const hasFarmAdvance = ({ data }: SumsPage) =>
  countsAny(data, FARM) && (countsAny(data, BUSINESS) || sumMonths(data.dzialGosp, 'mies') === 0);

/** That on a farm is one of those that the months tell, or stands alone. */
const dueNames = (page: SumsPage) =>
  hasFarmAdvance(page) && !sumMonths(page.data.dzialGosp, 'mies')
    ? ['dzialGosp.zalSpecjalnaRolna' as const]
    : monthNames('dzialGosp.mies');

/** Advances due month by month; on a PIT-28 the lump sum itself. */
export const advancesDue: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    { heading },
    { notice: DUE_INFO, style: 'info', when: (page) => !isLumpSum(page) },
    {
      block: [
        {
          name: 'dzialGosp.zaliczki_uproszczone',
          type: FieldTypes.CBX,
          label: 'Zaliczki w formie uproszczonej (zgodnie z art. 44 ust. 6b)',
        },
        {
          name: 'rezygnuje_uproszczone',
          type: FieldTypes.CBX,
          label: 'Rezygnacja z wpłacenia zaliczek w formie uproszczonej na podstawie art. 52r ustawy',
          to: '2020',
        },
      ],
      when: (page) => !isLumpSum(page) && page.rok !== '2018',
    },
    { name: 'zaliczki_kwartalne', type: FieldTypes.CBX, label: 'Kwartalny sposób opłacania', from: '2019' },
    {
      name: 'uproszczoneZaliczkiAuto',
      type: FieldTypes.CBX,
      label: (page) =>
        `Przepisz automatycznie zaliczki ${firstEqual(page) === 1 ? 'ze stycznia' : 'z lutego'} dla pozostałych miesięcy`,
      when: ({ data }) => data.dzialGosp.zaliczki_uproszczone,
    },
    {
      notice: ({ rok }) =>
        `Te kwoty uznamy za zapłacone${rok < '2022' ? ', oprócz grudnia lub IV kwartału' : ''}. Zapłaciłeś inną kwotę lub nic? Popraw to pod miesiącami.`,
      style: 'info',
      when: (page) => isLumpSum(page) && page.data.autowplaconyRyczalt_28,
    },
    {
      statement: sumOfYear,
      // Since 2022 a farm alone has a field for it.
      when: (page) =>
        isLumpSum(page)
          ? page.data.autowplaconyRyczalt_28
          : !page.data.uproszczoneZaliczkiAuto && (page.rok < '2022' || countsAny(page.data, BUSINESS)),
    },
    ...monthRows(
      'dzialGosp.mies',
      (page, month) =>
        (month <= firstEqual(page) || !page.data.uproszczoneZaliczkiAuto) && (endsQuarter(month) || !paysQuarterly(page)),
    ),
    {
      name: 'dzialGosp.zalSpecjalnaRolna',
      label: ({ data }) =>
        countsAny(data, BUSINESS)
          ? 'W tym zaliczki z działów specjalnych produkcji rolnej'
          : 'Zaliczki z działów specjalnych produkcji rolnej za cały rok, jeśli nie wpisujesz ich po miesiącach',
      props: { integer: true },
      from: '2022',
      when: (page) => !isLumpSum(page) && hasFarmAdvance(page),
    },
    {
      block: [
        {
          name: 'wplaconyRyczalt_28',
          label: ({ rok }) =>
            rok >= '2022'
              ? 'Kwota wpłaconego ryczałtu za cały rok'
              : 'Kwota wpłaconego ryczałtu za miesiące od stycznia do listopada lub za I, II i III kwartał',
          enabled: ({ data }) => !data.autowplaconyRyczalt_28,
        },
        {
          name: 'autowplaconyRyczalt_28',
          type: FieldTypes.CBX,
          label: ({ rok }) =>
            rok >= '2022'
              ? 'Sumowanie kwoty ryczałtu za cały rok'
              : 'Sumowanie kwoty ryczałtu od stycznia do listopada lub za I, II i III kwartał',
        },
        {
          notice:
            'Odznacz powyższą opcję, jeśli zapłacona została inna kwota niż ryczałt należny i wpisz sumę faktycznie wpłaconego ryczałtu za ten okres ręcznie powyżej',
          style: 'info',
          when: ({ data }) => data.autowplaconyRyczalt_28,
        },
      ],
      when: isLumpSum,
    },
    sumRow('_sumaZaliczek'),
  ],
  open: sum,
  change: follow,
  check(page) {
    const { _sumaZaliczek: months, zalSpecjalnaRolna: farm } = page.data.dzialGosp;
    if (!hasFarmAdvance(page) || !months || farm <= months) return [];
    return [
      new FormErrorVO(
        `Kwota zaliczki z działów specjalnych produkcji rolnej nie może przekroczyć sumy zaliczek miesięcznych: ${ZelvoUtils.kwota(months)} zł`,
        'dzialGosp.zalSpecjalnaRolna',
      ),
    ];
  },
  remarks: (page) =>
    isLumpSum(page) && !page.data.autowplaconyRyczalt_28
      ? askAboutPayments(page, ['wplaconyRyczalt_28'])
      : askAboutPayments(page, dueNames(page), isLumpSum(page) ? [] : [...kindsWith('advances'), ...FARM]),
  save(page) {
    if (!hasFarmAdvance(page)) page.data.dzialGosp.zalSpecjalnaRolna = 0;
  },
};

export class DZaliczkiMiesiecznePodatek extends BaseKreatorPage {
  override readonly content = advancesDue;
}
