import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent, Remark } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorUtil } from '#pit/KreatorUtil';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';
import { AddIncomeButtons } from './AddIncomeButtons';
import { KreatorPodsumowaniePrzychody } from './KreatorPodsumowaniePrzychody';
import { KreatorPodsumowanieSumy } from './KreatorPodsumowanieSumy';

type Page = ContentContext<DaneKreatora>;

const incomesOf = ({ dane, type }: Page) => dane.przychodyOsoby(type).source;
const isImported = (page: Page) => Boolean(page.dane.twojEpitResult && incomesOf(page).some(({ twojEpit }) => twojEpit));
const genitive = ({ isPodatnik }: Page) => (isPodatnik ? 'podatnika' : 'małżonka');

/** What a person earned, source by source, and what the last computation made of it. */
export const incomeSummary: PageContent<DaneKreatora> = {
  entries: ({ dane, type }) => dane.przychodyOsoby(type),
  rows: [
    { notice: T.twojEpitZweryfikujPrzychodyPodatnika, style: 'info', when: isImported },
    { draw: Heading },
    { draw: KreatorPodsumowaniePrzychody, when: (page) => incomesOf(page).length },
    { draw: Sums },
    { notice: T.twojEpitZweryfikujPrzychodyPodatnika2, style: 'info', when: isImported },
    {
      block: [
        {
          notice: T.zmianaFormy2022,
          style: 'info',
        },
        {
          name: ({ type }) => ZelvoUtils.getSumField('zmianaFormyDzialanosciNaSkale', type),
          type: FieldTypes.CBX,
          label: 'Zmieniam formę opodatkowania na skalę podatkową z ryczałtu lub podatku liniowego',
          props: { modifier: '' },
        },
        { separator: true },
      ],
      from: '2022',
      to: '2022',
      // Who has gone over in time may correct his return later.
      when: ({ dane, sumy }) =>
        sumy.czyZmianaFormyOpodatkowania &&
        dane.czyPIT36() &&
        (sumy.zmianaFormyDzialanosciNaSkale || dane.isCorrection() || KreatorUtil.canGoOverToScale()),
    },
    // Whoever settles his salary apart sends two returns where the law has one.
    {
      notice:
        'Masz też PIT-11 lub PIT-40A? Dodaj je tutaj, bo na skali zeznanie jest jedno. Wysłałeś już PIT-37? Zrób jego korektę.',
      style: 'info',
      when: (page) =>
        page.dane.czyPIT36() && incomesOf(page).length && !page.dane.hasPrzychod(DanePrzychody.TYP_PIT_11, page.type),
    },
    { draw: AddIncomeButtons },
  ],
  remarks: (page) => (incomesOf(page).length ? [] : [withoutIncomes(page)]),
  // The change of form has a step of its own, right behind this one.
};

function withoutIncomes(page: Page): Remark<DaneKreatora> {
  return {
    id: 'without incomes',
    question: format(T.kreatorBezPrzychodow, genitive(page)),
    ask: (question) => Dialogs.confirm(question, { html: false, cancelable: false }),
  };
}

function Heading({ page }: { page: Page }) {
  const fullTitle = page.dane.daneOsoby(page.type).getFullTitle();
  const name = <b>{fullTitle}</b>;
  return (
    <div className="descriptionBig">
      {incomesOf(page).length ? (
        <>
          {page.isPodatnik ? 'Podatnik' : 'Małżonek'} {name} uzyskał przychody z:
        </>
      ) : (
        <>
          Dodaj przychody {genitive(page)}
          {fullTitle && ' '}
          {name}
          {Config.isTablet() && ', korzystając z poniższych opcji'}:
        </>
      )}
    </div>
  );
}

function Sums({ page: { dane, isPodatnik } }: { page: Page }) {
  const sums = isPodatnik ? dane._przychodyPodatnikSum : dane._przychodyMalzonekSum;
  return sums?.length ? <KreatorPodsumowanieSumy sums={sums.source} /> : null;
}

export class KreatorPrzychodyPodsumowanie extends BaseKreatorPage {
  override readonly content = incomeSummary;

  /** Without an income there is nothing to go on with. */
  override isForwardQuiet(): boolean {
    return !this.dane.posiadaPrzychody();
  }
}
