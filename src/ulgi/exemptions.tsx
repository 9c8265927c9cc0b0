import { CustomCheckBox } from '#fields/CustomCheckBox';
import { FieldTypes } from '#fields/FieldTypes';
import { askForWhom } from '#kreator/content/askForWhom';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, Remark } from '#kreator/content/PageContent';
import { noteByHand } from '#pit/byHand';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { type ForWhom, toldFor } from '#pit/ForWhom';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { Stale } from '#pit/Stale';
import { SumyPrzychody } from '#pit/SumyPrzychody';
import { drawsPensionBesideRelief, saysSeniorPay, seniorAge } from '#pit/seniorPay';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { HelpIcon } from '#ui/HelpIcon';
import { ObjectUtil } from '#util/ObjectUtil';
import { confirmUntick } from './confirmUntick';
import { isSettled, type Person, persons, personsOf } from './persons';

type Page = ContentContext<DaneKreatora>;
type Row = ContentRow<DaneKreatora>;

interface ExemptionRow {
  name: keyof SumyPrzychody;
  called: string;
  article: string;
  /** The member that holds the business revenue which it frees. */
  business: keyof SumyPrzychody;
  forWhom: ForWhom | null;
}

/** Reliefs that free revenue up to one common limit. */
const exemptions = [
  {
    name: 'ulga4Plus',
    called: 'dla rodzin 4+',
    forWhom: {
      told: 'Gdy wychowujesz czworo lub więcej dzieci: do 18 lat, uczących się do 25 lat albo w każdym wieku z zasiłkiem pielęgnacyjnym lub rentą socjalną.',
    },
    article: T.linkUlgaDzieci4plus,
    business: 'przychPolskiLad4PlusUst153Limit',
  },
  {
    name: 'ulgaNaPowrot',
    called: 'na powrót',
    forWhom: { told: 'Gdy przeprowadziłeś się do Polski po 2021 roku, po trzech latach za granicą.' },
    article: T.ulgaNaPowrot,
    business: 'przychPolskiLadPowrotUst152Limit',
  },
  {
    name: 'ulgaEmeryt',
    called: 'dla pracujących seniorów',
    forWhom: {
      told: 'Tylko za zarobki wypłacone, gdy nie pobierałeś emerytury ani renty rodzinnej.',
      doubt: askAboutAge,
    },
    article: T.ulgaDlaPrzyszlychEmerytow,
    business: 'przychPolskiLadEmerytUst154Limit',
  },
] as const satisfies ExemptionRow[];
type Exemption = (typeof exemptions)[number]['name'];

/** Exempt business revenue on the scale, and under the other taxations. */
const ON_SCALE = ['przychDzialGospLimit'] as const;
const BY_RELIEF = exemptions.map(({ business }) => business);

/** Who was too young all year has no pay that the relief for seniors covers. */
function askAboutAge(dane: DaneKreatora, person: Osoba): string | null {
  const one = dane.daneOsoby(person);
  const [age, from] = [Number(dane.Rok) - Number(one.dataUrodzenia?.slice(0, 4)), seniorAge(one)];
  if (!(age < from)) return null;
  const who = person === 'podatnik' ? 'podatnik' : 'małżonek';
  return `W ${dane.Rok} roku ${who} miał najwyżej ${age} lat, a ulga dla pracujących seniorów obejmuje zarobki po ${from}. urodzinach. Czy na pewno przysługuje?`;
}

/** From when the relief for seniors covers what somebody earns. */
const AS_SENIOR = 'po 60. (kobieta) lub 65. urodzinach (mężczyzna)';

/** How the social contributions on freed revenue are found. */
const CONTRIBUTION_MODES = [
  {
    id: SumyPrzychody.SKLADKA_SPOLECZNA_85528_Z_PIT,
    label: 'składki społeczne sumowane bezpośrednio (podlegające opodatkowaniu)',
    description: 'Odlicz całe składki z PIT-11: płatnik nie wpisał tam składek od przychodów zwolnionych.',
  },
  {
    id: SumyPrzychody.SKLADKA_SPOLECZNA_85528_PROPORCJONALNIE,
    label: 'składki społeczne obliczane proporcjonalnie do przychodu (wg broszury MF)',
    description: 'Odlicz taką część składek, jaka część przychodów jest opodatkowana.',
  },
  { id: 2, label: 'składki społeczne proporcjonalnie (bez przychodów z emerytur i innych źródeł)' },
];

const isOnScale = (dane: DaneKreatora) => !dane.czyPIT28() && !dane.czyPIT36L();
const isAnyChosen = (sums: SumyPrzychody) => exemptions.some(({ name }) => sums[name]);
const freesBusiness = (sums: SumyPrzychody) => isAnyChosen(sums) && sums.czyDzialalnoscGospodarcza;
const isYoung = ({ sumyMalzonek, sumyPodatnik }: DaneKreatora) => sumyPodatnik.ulgaDo26Roku || sumyMalzonek.ulgaDo26Roku;

/** A relief is in use: the group stays open. */
function isInUse({ dane }: Page): boolean {
  return Boolean(dane.oblicz85528Recznie || isYoung(dane) || isAnyChosen(dane.sumyPodatnik) || isAnyChosen(dane.sumyMalzonek));
}

/** Parents of four children see the group until they close it. */
function isOpen(page: Page): boolean {
  const { odliczenia85528Razem, sumyMalzonek, sumyPodatnik } = page.dane;
  const hasFourChildren = sumyPodatnik.ulga4PlusMa4DzieciAuto || sumyMalzonek.ulga4PlusMa4DzieciAuto;
  return Boolean((odliczenia85528Razem ?? hasFourChildren) || isInUse(page));
}

/** A box whose value does not follow the press alone. */
function box(label: string, article: string, props: (page: Page) => Record<string, unknown>): Row {
  return {
    name: '',
    field: CustomCheckBox,
    label,
    props: (page) => ({ ...props(page), rightItem: <HelpIcon label="Więcej o uldze" url={article} /> }),
  };
}

/** What the income forms say is changed there. */
async function offerIncomes({ kreator }: Page, person: Osoba): Promise<void> {
  const question = 'Ta ulga wynika z danych przychodów i tam możesz ją zmienić. Czy chcesz przejść do przychodów?';
  if (await Dialogs.confirm(question)) kreator.goToStepUrl(`przychody/${person}/podsumowanie`);
}

async function choose(page: Page, person: Osoba, name: Exemption, chosen: boolean): Promise<void> {
  const { dane, kreator } = page;
  const sums = dane.sumyOsoby(person);
  if (sums[`${name}Auto`]) {
    offerIncomes(page, person);
    return;
  }
  sums[name] = chosen;
  if (name === 'ulga4Plus' && !chosen) {
    const losesChildren = dane.dzieci.length > 0 && !dane.wychowanie_dzieci && !dane.ulga4PlusSelected();
    if (losesChildren && !(await confirmUntick())) {
      sums[name] = true;
      return;
    }
    dane.zerujOdliczenia('ulga4PlusPodatnik');
  }
  kreator.obliczAutomatycznie(() => page.refresh());
}

function personRows({ genitive, nominative, person }: Person): Row[] {
  const path = (name: MemberName<SumyPrzychody>) => ZelvoUtils.getSumField(name, person);
  const sums = ({ dane }: Page) => dane.sumyOsoby(person);
  const incomes = ({ dane }: Page) => dane.przychodyOsoby(person).source;
  const drawsPension = (page: Page) => drawsPensionBesideRelief(sums(page), incomes(page));
  return [
    { heading: nominative, when: ({ joint }) => joint },
    ...exemptions.map(({ article, called, forWhom, name }) =>
      box(`Ulga ${called}`, article, (page) => ({
        description: toldFor(forWhom, page.rok),
        value: sums(page)[name],
        onChange: (chosen: boolean) => choose(page, person, name, chosen),
      })),
    ),
    {
      name: path('ulgaEmerytPelna'),
      type: FieldTypes.CBX,
      label: `Wszystkie zarobki dostałem ${AS_SENIOR}, choć płatnik nie wykazał ich osobno`,
      when: (page) => sums(page).ulgaEmeryt && sums(page).ulgaEmerytPelnaAuto && !drawsPension(page),
    },
    {
      name: path('przychPrzedEmerytura'),
      label: (page) =>
        drawsPension(page)
          ? `Zarobki wypłacone przed pierwszą emeryturą lub rentą rodzinną, ale ${AS_SENIOR}`
          : `Zarobki wypłacone ${AS_SENIOR}`,
      help: 'Wpisz przychód z pracy, ze zlecenia i z firmy. Tylko on jest wolny od podatku.',
      required: true,
      props: { acceptUndefined: true },
      when: (page) => saysSeniorPay(sums(page), incomes(page), sums(page).ulgaEmerytPelnaAuto),
    },
    {
      name: path('przychDzialGospLimit'),
      label: `Zwolniony przychód z działalności gospodarczej ${genitive}`,
      enabled: ({ dane }) => Boolean(dane.oblicz85528Recznie),
      when: (page) => isOnScale(page.dane) && freesBusiness(sums(page)),
    },
    ...exemptions.map(
      ({ business, called, name }): Row => ({
        name: path(business),
        label: `Zwolniony przychód z działalności gospodarczej: ulga ${called}`,
        enabled: ({ dane }) => Boolean(dane.oblicz85528Recznie),
        when: (page) => !isOnScale(page.dane) && sums(page)[name],
      }),
    ),
    {
      block: [
        { name: path('skladkaSpol85528Auto'), type: FieldTypes.CBX, label: 'Oblicz składki społeczne automatycznie' },
        {
          name: path('skladkaSpol85528Typ'),
          type: FieldTypes.RADIO_GROUP,
          label: 'Składki społeczne, gdy część przychodów jest zwolniona',
          props: { dataProvider: CONTRIBUTION_MODES, newRowDesc: true },
          when: (page) => !sums(page).skladkaSpol85528Auto,
        },
      ],
      when: (page) => sums(page).pokazTypSkladek,
    },
  ];
}

const groupOf = ({ rok }: Page) =>
  `Zwolnienie do ${ZelvoUtils.formatAmountNoWrap(Stale.limitZwolnieniaDo26rz(rok), 0)} - dla rodzin 4+, na powrót, dla seniorów`;

/** The exemptions in a group that stays open while one is in use. */
export const exemptionRows: Row[] = [
  {
    name: '',
    field: CustomCheckBox,
    label: (page) => (isOnScale(page.dane) ? `${groupOf(page)}, dla młodych` : groupOf(page)),
    props: (page) => ({
      value: isOpen(page),
      disabled: isInUse(page),
      description: `Limit jest wspólny dla wszystkich Twoich zeznań.${isOnScale(page.dane) ? ' Ulga dla młodych (do 26. urodzin) liczy się sama z PIT-11 i nie obejmuje firmy.' : ''}`,
      onChange: (open: boolean) => {
        page.dane.odliczenia85528Razem = open;
        page.refresh();
      },
    }),
  },
  {
    block: [
      ...persons.map((one): Row => ({ block: personRows(one), when: isSettled(one.person) })),
      {
        ...box('Ulga dla młodych', T.ulgaDlaMlodych, (page) => ({
          value: isYoung(page.dane),
          onChange: () => offerIncomes(page, page.dane.sumyPodatnik.ulgaDo26Roku ? 'podatnik' : 'malzonek'),
        })),
        when: ({ dane }) => isOnScale(dane) && isYoung(dane),
      },
      {
        name: 'oblicz85528Recznie',
        type: FieldTypes.CBX,
        label: 'Samodzielnie wpiszę zwolnione przychody z działalności gospodarczej',
        when: (page) =>
          page.dane.oblicz85528Recznie || personsOf(page).some(({ person }) => freesBusiness(page.dane.sumyOsoby(person))),
      },
    ],
    inset: true,
    when: isOpen,
  },
];

/** Notes who types what he has free of tax, and how much: of that only what he has earned will count. */
export function changeExemptions(dane: DaneKreatora, name: string): void {
  for (const amounts of [ON_SCALE, BY_RELIEF]) noteByHand(dane, 'oblicz85528Recznie', name, amounts);
  if (name === 'oblicz85528Recznie' && dane.oblicz85528Recznie) clearUnchosen(dane);
}

/** Amounts of reliefs that are not chosen must not wait for the hand that enters the others. */
function clearUnchosen({ sumyMalzonek, sumyPodatnik }: DaneKreatora): void {
  for (const sums of [sumyPodatnik, sumyMalzonek]) {
    for (const { business, name } of exemptions) if (!sums[name]) sums[business] = 0;
    if (!isAnyChosen(sums)) sums.przychDzialGospLimit = 0;
  }
}

export function askAboutExemptions(page: Page): Remark<DaneKreatora>[] {
  return personsOf(page).flatMap(({ person }) =>
    exemptions
      .filter(({ name }) => page.rok >= '2022' && page.dane.sumyOsoby(person)[name])
      .flatMap(({ forWhom, name }) => askForWhom<DaneKreatora>(name, forWhom, page.dane, person)),
  );
}

export function checkExemptions(page: Page): string[] {
  const { dane, rok } = page;
  const onScale = isOnScale(dane);
  const limit = Stale.limitZwolnieniaDo26rz(rok)!;
  return personsOf(page).flatMap(({ genitive, person }) => {
    const sums = dane.sumyOsoby(person);
    const empty = onScale ? [] : exemptions.filter(({ business, name }) => sums[name] && !sums[business]);
    const freed = ObjectUtil.summary(
      sums,
      'przychMacierzLimit',
      'przychPraktykiDo26RokuLimit',
      'przychUmZlecDo26RokuLimit',
      'przychStosPracyDo26RokuLimit',
    );
    // What is not entered by hand the computation keeps within the limit.
    const isTyped = (onScale ? ON_SCALE : BY_RELIEF).some((amount) => sums[`${amount}_wpisane`] !== undefined);
    const isOver = isTyped && sums.sumaPrzychDzialGospLimit(onScale) + freed > limit;
    return [
      ...(sums.ulgaDo26Roku && sums.ulgaEmeryt
        ? [
            `Nie można jednocześnie zaznaczyć ulg do 26. roku życia oraz pracujących seniorów dla ${genitive}. Popraw przychody: na PIT-11 zwolnione kwoty seniora wpisz w polach 115–117, bo pola 110–113 są dla osób do 26. roku życia.`,
          ]
        : []),
      ...empty.map(({ called }) => `Odznacz ulgę ${called} lub wpisz kwoty z działalności gospodarczej, aby podlegać tej uldze`),
      ...(isOver ? [`Zwolnione przychody ${genitive} nie mogą przekroczyć razem ${ZelvoUtils.formatAmountNoWrap(limit)}`] : []),
    ];
  });
}
