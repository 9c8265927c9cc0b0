/*
 * Lays out the form for real estate sold abroad, in which the method against double taxation
 * decides what follows. With the deduction the amounts open up, with the exemption a warning takes
 * their place, and until a method is known neither is shown. `change` adjusts the method when the
 * country changes, and `check` asks the same `methodOf` as the rows do, so that what is demanded
 * agrees with what is visible.
 */
import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { T } from '#texts/T';
import {
  bringCertainMethod,
  checkCountry,
  countryRows,
  DEDUCTED,
  EXEMPT,
  METHODS,
  method,
  methodOf,
  methodToLookUp,
  treaties,
} from './abroad';
import { ownShare, saleRows } from './DZbycieNieruchomosci';
import { KreatorPrzychody } from './KreatorPrzychody';

type Page = ContentContext<DanePrzychody>;

/**
 * Serves both as the warning among the rows and as the error from `check`, so the person reads the
 * same reason in both places.
 */
const NO_EFFECT =
  'Przychody zagraniczne, do których stosuje się metodę wyłączenia z progresją, nie wpłyną na podatek opłacany w Polsce i nie należy ich wpisywać.';

/** Their treaties deduct the tax on what is sold there, also while they exempt wages. */
const SALES_DEDUCTED = ['CZ', 'IS', 'SK'];

const isExempt = (page: Page) => methodOf(page) === EXEMPT;

/** Real estate and property rights sold abroad. */
export const foreignRealEstate: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'nazwa', type: FieldTypes.NAZWA, label: 'Nazwa przychodu (opcjonalnie)' },
    ...countryRows({ label: 'Kraj, w którym leży nieruchomość' }),
    {
      ...method,
      label: 'Wybierz metodę obliczania dla dochodów zagranicznych',
      props: { dataProvider: [{ id: EXEMPT, label: 'Zastosowanie znajduje metoda wyłączenia z progresją' }, METHODS[1]] },
    },
    methodToLookUp,
    treaties,
    { notice: NO_EFFECT, style: 'warning', when: isExempt },
    {
      block: [
        ownShare,
        { statement: 'Wpisz kwoty w złotych, po średnim kursie NBP z dnia roboczego przed sprzedażą, a koszty przed zakupem.' },
        ...saleRows(
          ['pitzg_pit39_przychod', 'Przychody z odpłatnego zbycia nieruchomości lub praw majątkowych za granicą'],
          ['pitzg_pit39_koszt', 'Koszty odpłatnego zbycia nieruchomości lub praw majątkowych za granicą'],
        ),
        { name: 'pitzg_pit39_amortyzacja', label: 'Suma odpisów amortyzacyjnych dokonanych za granicą' },
        { name: 'pitzg_podatek_pit39', label: 'Podatek zapłacony za granicą' },
      ],
      // The amounts stay hidden until the method is the deduction, the one case in which `check`
      // goes on to ask for income.
      when: (page) => methodOf(page) === DEDUCTED,
    },
  ],
  // The order counts: the general rule runs first, then the exception for sales has the last word.
  // Picking CZ therefore ends with the deduction, whatever the first call has set.
  change(page, name) {
    bringCertainMethod(page, name);
    const { data } = page;
    // Looks at the name of the changed field, so this exception acts when the country is picked
    // and leaves alone a method chosen afterwards.
    if (name === 'pitzg_panstwo_kod' && SALES_DEDUCTED.includes(data.pitzg_panstwo_kod ?? ''))
      data.pitzg_podwojne_opodatkowanie = DEDUCTED;
  },
  check(page) {
    // Comes first because the amounts are hidden under the exemption, and an error about missing
    // income could not be answered.
    if (isExempt(page)) return [NO_EFFECT];
    // The amounts come with the method, which its field asks for.
    if (!methodOf(page)) return [];
    // Zero is refused as well as a loss, and the country is checked only once there is income.
    return page.data.pitzg_dochod_pit39 > 0 ? checkCountry(page) : [T.pzychodyZagraniczneDochod];
  },
};

export class DZagraniczne39 extends KreatorPrzychody {
  override readonly content = foreignRealEstate;
}
