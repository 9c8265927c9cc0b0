import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { ObliczPity } from '#pit/ObliczPity';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';
import { ObjectUtil } from '#util/ObjectUtil';
import { askAboutLastYear } from './askAboutLastYear';
import { ChildrenList } from './ChildrenList';
import { checkChildren } from './checkChildren';

type Page = ContentContext<DaneKreatora>;

const SINGLE_PARENT = 4;

/** The income of both persons that decides whether parents of one child get the relief. */
function incomeOf({ sumyMalzonek, sumyPodatnik }: DaneKreatora): number {
  return ObjectUtil.summary3(
    [sumyPodatnik, sumyMalzonek].map((sums) => ObjectUtil.summary(sums, 'dochodPoOdliczeniu', 'pitzgSumaDochod8')),
  );
}

const isLimited = ({ dane }: Page) => dane.dzieci.length === 1 && !dane.dzieckoNiepelnosprawneLimit;
const isOverLimit = ({ dane }: Page) => incomeOf(dane) > Stale.limitPrzychodDziecko(dane);

/** Parents who were married all year may choose the higher limit, unless it is theirs anyway. */
function canChooseHigherLimit({ dane, rok }: Page): boolean {
  const { maxDzieci, sposobOpodatowania } = dane;
  return maxDzieci === 1 && (rok < '2021' ? sposobOpodatowania === 1 : sposobOpodatowania !== SINGLE_PARENT);
}

function limitInfo(page: Page, bold = (text: string) => text): string {
  const { dane, rok } = page;
  const { dzieckoZMalzonkiemLimit, sposobOpodatowania } = dane;
  const together = (sposobOpodatowania > 1 || dzieckoZMalzonkiemLimit) && sposobOpodatowania !== SINGLE_PARENT;
  const amount = (value: number) => bold(ZelvoUtils.formatAmountNoWrap(value));
  const rates = `${Stale.opodatkowanieStawka1_PodajRok(rok)}% i ${Stale.opodatkowanieStawka2}%`;
  return [
    `Uwaga. Jeśli masz tylko jedno dziecko i Twoje dochody${together ? ' zsumowane z dochodami współmałżonka' : ''} przekraczają ${amount(Stale.limitPrzychodDziecko(dane))} to ulga na dziecko niestety nie przysługuje.`,
    `Aktualna łączna kwota dochodów wyliczona przez program to ${amount(incomeOf(dane))}, jednak należy w niej uwzględnić następujące dochody: podlegające podatkowi ${rates} (wszystkie podstawowe zarobki), 19% (PIT-36L) i\u00a0dochody z PIT-38, pomniejszone o kwoty składek ZUS.`,
    isOverLimit(page) && "Zaznacz opcję w danych dziecka 'Samodzielnie wpiszę kwotę odliczenia', aby usunąć to ograniczenie.",
  ]
    .filter(Boolean)
    .join(' ');
}

const boldLimitInfo = (page: Page) => limitInfo(page, (text) => `<b>${text}</b>`);

/** Contributions bound how much of the relief is paid out that the tax does not cover. */
function needsContributions({ dane }: Page): boolean {
  const { sumyMalzonek, sumyPodatnik } = dane;
  const sums = [sumyPodatnik, sumyMalzonek];
  const total = (name: 'roznicaUZ' | 'skladkiSpol') => ObjectUtil.summary3(sums.map((person) => person[name]));
  return total('roznicaUZ') > total('skladkiSpol') || sums.some(({ dodSkladkiSpolZdrow }) => dodSkladkiSpolZdrow > 0);
}

const contributionRows = (name: string, enabled: boolean): ContentRow<DaneKreatora>[] => [
  { name: `sumyPodatnik.${name}`, label: 'Podatnik', enabled },
  { name: `sumyMalzonek.${name}`, label: 'Małżonek', enabled, when: ({ joint }) => joint },
];

/** The children of the child relief, and what the relief depends on. */
export const childRelief: PageContent<DaneKreatora> = {
  rows: [
    {
      heading: 'Uzupełnij dane Twoich dzieci',
      link: { label: 'Więcej o uldze prorodzinnej', url: T.linkUlgaProrodzinna },
    },
    { draw: ChildrenList },
    { notice: boldLimitInfo, style: 'error', when: (page) => isLimited(page) && isOverLimit(page) },
    { notice: boldLimitInfo, style: 'info', when: (page) => isLimited(page) && !isOverLimit(page) },
    {
      name: 'dzieckoZMalzonkiemLimit',
      type: FieldTypes.CBX,
      label: ({ rok }) => `Podatnik był w związku małżeńskim cały rok ${rok} (wyższy limit dochodów)`,
      when: canChooseHigherLimit,
    },
    {
      notice: ({ dane }) => {
        const raised = `Zaznaczenie tej opcji powoduje podwyższenie limitu dochodów do ${ZelvoUtils.formatAmountNoWrap(Stale.limitPrzychodDziecko())}.`;
        return dane.rozliczenieIndywidualnie()
          ? `${raised} <br /> Uwaga - NIE SPOWODUJE to wspólnego rozliczenia małżonków`
          : raised;
      },
      style: 'info',
      when: (page) => canChooseHigherLimit(page) && page.dane.dzieckoZMalzonkiemLimit,
    },
    {
      name: 'dzieckoNiepelnosprawneLimit',
      type: FieldTypes.CBX,
      label: 'Brak limitu dochodów (np. dziecko z niepełnosprawnością)',
      from: '2022',
      when: ({ dane }) => dane.dzieci.length === 1,
    },
    {
      block: [
        { heading: 'Dodatkowo zapłacone składki społeczne i zdrowotne (zwiększające zwrot podatku)' },
        ...contributionRows('dodSkladkiSpolZdrow', true),
        { heading: 'Suma składek społecznych i zdrowotnych' },
        ...contributionRows('skladkiSpolZdrowBezOgr', false),
        { name: 'roznicaUZ', label: 'Przysługująca kwota różnicy', enabled: false },
      ],
      when: needsContributions,
    },
  ],
  open: ({ dane }) => ObliczPity.obliczDodatkoweSkladkiZdrow(dane),
  change: ({ dane }, name) => {
    if (name.endsWith('dodSkladkiSpolZdrow')) ObliczPity.obliczDodatkoweSkladkiZdrow(dane);
  },
  check: (page) => {
    const errors = checkChildren(page);
    const isByHand = page.dane.dzieci.source.some(
      (child) => (child.reczniePodatnik && child.podatnik_kwota) || (child.recznieMalzonek && child.malzonek_kwota),
    );
    if (!errors.length && isLimited(page) && isOverLimit(page) && !isByHand) return [limitInfo(page)];
    return errors;
  },
};

export class KreatorUlgaDzieciPodsumowanie extends BaseKreatorPage {
  override readonly content = childRelief;

  override _updateProps(props: Readonly<BaseKreatorPageProps>): void {
    super._updateProps(props);
    this.bindTo(this.dane.dzieci);
  }

  override componentMounted(): void {
    super.componentMounted();
    askAboutLastYear(this.dane, this.commitStep);
  }
}
