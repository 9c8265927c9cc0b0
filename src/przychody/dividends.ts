import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';

const TAX_ON_DIVIDENDS =
  'Podatek, którego nie pobrał polski bank ani broker: 19% dywidend i odsetek sprzed potrącenia za granicą (w złotych)';
const WITHHELD_FROM_DIVIDENDS = 'Podatek potrącony za granicą, najwyżej tyle, na ile pozwala umowa (zwykle 15% dywidend)';

/** Where the heading says which tax it is. */
export const taxOnDividends = {
  help: '19% dywidend i odsetek (w złotych, brutto), jeśli podatku nie pobrał polski bank ani broker.',
  props: { inlineHelp: true },
};
export const withheldFromDividends = { help: `${WITHHELD_FROM_DIVIDENDS}.`, props: { inlineHelp: true } };

/** Whoever comes with his foreign incomes enters it here. */
export const foreignDividends: ContentRow<DanePrzychody>[] = [
  { heading: 'Dywidendy i odsetki ze wszystkich krajów' },
  {
    of: ({ sumy }) => sumy,
    rows: [
      { name: 'kwota_pit38_zryczaltowany_zagranica', label: TAX_ON_DIVIDENDS },
      { name: 'kwota_pit38_zagranica_30a_9', label: WITHHELD_FROM_DIVIDENDS },
    ],
  },
  { heading: 'Sprzedaż akcji, udziałów i innych papierów' },
];

/** What most treaties let the other country take of a dividend, for each złoty of the tax here. */
const USUAL_SHARE = 15 / 19;
/** No treaty lets it take so little: then the dividends themselves were typed for the tax on them. */
const TOO_SMALL_SHARE = 0.2;
const RATE = 0.19;

/** The tax withheld abroad lowers the one here, which nobody else computes, and only as far as a treaty goes. */
export function askAboutDividends<R>(record: R, tax: MemberName<R>, withheld: MemberName<R>): Remark<R>[] {
  const [due, paid] = [tax, withheld].map((name) => Number(record[name]) || 0);
  const usual = Math.ceil(due * USUAL_SHARE);
  const amount = (sum: number) => ZelvoUtils.formatAmountNoWrap(sum);
  const ask = (field: MemberName<R>, doubt: string) => [
    { id: `dividends ${tax}`, question: `${doubt} Czy wrócić do modyfikacji danych?`, field },
  ];
  if (!paid) return [];
  if (!due) {
    const missing = `Podatek zapłacony za granicą (${amount(paid)}) odejmuje się od podatku w Polsce, a tego nie podano.`;
    return ask(tax, `${missing} Wynosi 19% dywidend i odsetek.`);
  }
  if (paid < due * TOO_SMALL_SHARE) {
    return ask(tax, `Podatek to 19% dywidend i odsetek, a nie one same: od ${amount(due)} wynosi ${amount(due * RATE)}.`);
  }
  if (paid <= usual) return [];
  const most = 'Od podatku odejmuje się najwyżej tyle, na ile pozwala umowa z tym krajem';
  return ask(withheld, `${most}: zwykle 15% dywidendy, czyli tu około ${amount(usual)}, a nie ${amount(paid)}.`);
}
