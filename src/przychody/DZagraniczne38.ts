/*
 * Lays out the form of one entry of foreign capital income as data: rows for dividends, country,
 * rate, sale amounts and, from 2019, virtual currencies, with hooks around them. `open` prepares
 * the entry and fills in missing rates, `check` returns the errors, and `save` derives the income
 * from the amounts typed. The treaty rate has two homes: the entry's `_stawka_podatku_podwojne` is
 * what the person edits, copied from `sumy` on opening and written back there on saving.
 */
import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent, PageError } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { toldFor } from '#pit/ForWhom';
import { incomeKinds } from '#pit/incomeKinds';
import { wiekRowne0 } from '#pit/rounding';
import { T } from '#texts/T';
import { FormErrorVO } from '#ui/FormErrorVO';
import { checkCountry, countryRows, DEDUCTED, treaties } from './abroad';
import { costsOfSale } from './DInneZrodlaPIT38';
import { currencyCosts, moreOnCurrencies } from './DKryptowalutyPIT38';
import { foreignDividends } from './dividends';
import { KreatorPrzychody } from './KreatorPrzychody';

type Page = ContentContext<DanePrzychody>;

/** The flat rate at home, which holds where a treaty has no lower one. */
const FLAT_RATE = 19;

const taxAbroad = (name: 'pitzg_podatek_pit38' | 'pitzg_podatek_pit38_krypto'): ContentRow<DanePrzychody> => ({
  name,
  label: 'Podatek',
  help: 'Zapłacony za granicą od tej sprzedaży, zwykle 0\u00a0zł.',
  props: { inlineHelp: true },
});

/** The return takes no rate above that at home. */
function checkRates({ data }: Page): PageError<DanePrzychody>[] {
  // `as const` keeps these two as literal names, so that each can index the data and also tell the
  // error which field it belongs to.
  const rates = ['_stawka_podatku_podwojne', 'stawka_podatku_krypto'] as const;
  // A rate of exactly 19 passes and 20 is refused. A missing value becomes NaN, which is never
  // greater, so it raises no error here.
  return rates
    .filter((name) => Number(data[name]) > FLAT_RATE)
    .map((name) => new FormErrorVO(`Stawka z umowy nie może być wyższa niż ${FLAT_RATE}%`, name));
}

/**
 * Capital income from abroad, and what virtual currencies have brought there. They are taxed where the person lives, whatever the
 * country: no method is asked for.
 */
export const foreignCapital: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    ...foreignDividends,
    { name: 'nazwa', type: FieldTypes.NAZWA, label: 'Nazwa przychodu (opcjonalnie)' },
    ...countryRows(),
    treaties,
    {
      name: '_stawka_podatku_podwojne',
      label: 'Stawka podatku wynikająca z umowy o unikaniu podwójnego opodatkowania (%)',
      help: 'Jeśli mieszkasz w Polsce, zostaw 19%. Niższe stawki z umów, np. 15%, dotyczą dywidend.',
      props: { inlineHelp: true },
    },
    { heading: 'Kwoty przychodu i podatku uzyskanego za granicą' },
    {
      name: 'przychPIT8C_F',
      label: 'Przychód',
      help: 'Sprzedaż z całego roku, także gdy pieniądze zostały u brokera.',
      props: { inlineHelp: true },
    },
    { name: 'kosztPIT8C_F', label: 'Koszt', ...costsOfSale },
    taxAbroad('pitzg_podatek_pit38'),
    {
      block: [
        {
          heading: 'Dochód z kryptowalut',
          link: () => moreOnCurrencies(T.linkRozliczenieKryptowalut),
        },
        { notice: ({ rok }) => toldFor(incomeKinds.DKryptowalutyPIT38.forWhom, rok), style: 'info' },
        {
          name: 'stawka_podatku_krypto',
          label: 'Stawka podatku wynikająca z umowy o unikaniu podwójnego opodatkowania',
        },
        { name: 'przychKrypto', label: 'Przychód ze zbycia walut wirtualnych' },
        ...currencyCosts('Koszty uzyskania w roku podatkowym', 'Koszty uzyskania z lat ubiegłych niepotrącone w poprzednim roku'),
        taxAbroad('pitzg_podatek_pit38_krypto'),
      ],
      from: '2019',
    },
  ],
  open({ data, sumy }) {
    // Older entries hold the income alone. Once their revenue is read, an income that stayed would come back as revenue.
    void data.przychPIT8C_F;
    // This must come after the read above, since the old income would be gone before its revenue
    // was taken from it. `save` works the income out again.
    data.pitzg_dochod_pit38 = 0;
    // Overwrites the entry's own value each time it opens, so entries with the same `sumy` start
    // from the rate saved last. A stored rate of 0 is kept, because `??` replaces only null and
    // undefined.
    data._stawka_podatku_podwojne = sumy.stawka_podatku_podwojne ?? FLAT_RATE;
    data.stawka_podatku_podwojne ??= FLAT_RATE;
    data.stawka_podatku_krypto ??= FLAT_RATE;
  },
  check(page) {
    const { kosztPIT8C_F, przychKrypto, przychodTyp, przychPIT8C_F } = page.data;
    // A sale counts only when revenue exceeds cost: 1000 against 1000 is no income, 1001 is. For
    // currencies a revenue other than zero is enough, whatever the costs.
    const hasIncome = przychPIT8C_F > kosztPIT8C_F || przychKrypto;
    // The missing income is reported alone; country and rates are looked at once it is there, or
    // when `przychodTyp` is not set.
    return przychodTyp && !hasIncome ? [T.pzychodyZagraniczneDochod] : [...checkCountry(page), ...checkRates(page)];
  },
  save({ data, sumy }) {
    // Set without asking, as this kind of income has a single method.
    data.pitzg_podwojne_opodatkowanie = DEDUCTED;
    data.pitzg_dochod_pit38 = wiekRowne0(data.przychPIT8C_F - data.kosztPIT8C_F);
    // Hands the edited rate to the shared sums, where the next `open` finds it. `open` has filled
    // the field before, hence the `!`.
    sumy.stawka_podatku_podwojne = data._stawka_podatku_podwojne!;
  },
};

export class DZagraniczne38 extends KreatorPrzychody {
  override readonly content = foreignCapital;
}
