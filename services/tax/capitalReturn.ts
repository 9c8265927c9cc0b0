import type { DanePrzychody } from '#pit/DanePrzychody';
import { grosze, money, positive, total, wholeZlote } from './amounts';
import { DUE, explainBalance, FLAT_RATE, flatRateTax, organisationShare, settleBalance, withheldOnSavings } from './balance';
import { Deductions } from './Deductions';
import { explainLinearTax, linearTax } from './linearTax';
import { setAmounts } from './results';
import type { Settlement } from './Settlement';
import { type Lines, rounding } from './Sheet';

const BASE = 'Podstawa obliczenia podatku';
const CREDIT = 'Podatek zapłacony za granicą';

/** Settles capital gains and virtual currencies, PIT-38. Each has a base of its own. */
export function settleCapital(settlement: Settlement): void {
  const { dane, persons } = settlement;
  const [person] = persons;
  const { sums, incomes } = person;
  const abroad = incomes.filter(({ typ }) => typ === 'DZagranicznePIT38');
  const sum = (member: keyof DanePrzychody, entries = incomes) => total(entries.map((entry) => grosze(entry[member])));

  const onForms = { revenue: sum('przychPIT8C_E'), cost: sum('kosztPIT8C_E') + sum('kosztNiewykazanyPIT8C_E') };
  const others = { revenue: sum('przychPIT8C_F'), cost: sum('kosztPIT8C_F') };
  const gain = onForms.revenue + others.revenue - onForms.cost - others.cost;
  const deductions = new Deductions(settlement, person, positive(gain));
  const losses = deductions.take('Straty z lat ubiegłych', grosze(sums.kwota_pit38_straty_z_lat_ubieglych));
  const base = wholeZlote(deductions.left);
  const onGains = linearTax(base, deductions.whole, {
    income: positive(sum('przychPIT8C_F', abroad) - sum('kosztPIT8C_F', abroad)),
    rate: sums.stawka_podatku_podwojne,
    paid: sum('pitzg_podatek_pit38', abroad),
  });

  const withheld = Math.min(withheldOnSavings(settlement.year, sums.kwota_pit38_zagranica_30b_5c), onGains.tax - onGains.credit);
  const dueOnGains = wholeZlote(onGains.tax - onGains.credit - withheld);

  const currencies = { revenue: sum('przychKrypto'), cost: sum('kosztKrypto'), earlier: sum('kosztKryptoPoprzRok') };
  const profit = currencies.revenue - currencies.cost - currencies.earlier;
  const onCurrencies = linearTax(wholeZlote(positive(profit)), positive(profit), {
    income: positive(sum('przychKrypto', abroad) - sum('kosztKrypto', abroad) - sum('kosztKryptoPoprzRok', abroad)),
    rate: abroad.find(({ przychKrypto }) => przychKrypto)?.stawka_podatku_krypto,
    paid: sum('pitzg_podatek_pit38_krypto', abroad),
  });

  const [revenue, cost] = [onForms.revenue + others.revenue, onForms.cost + others.cost].map(money);
  if (gain || base) {
    settlement.explain('Dochód', `Od przychodów ${revenue} odjęliśmy koszty ${cost}. Dochód to ${money(deductions.whole)}.`);
  }
  if (deductions.sum) settlement.explain('Odliczenia od dochodu', `Od dochodu odjęliśmy: ${deductions.text}.`);
  if (currencies.revenue || currencies.cost || currencies.earlier) {
    const left = profit < 0 ? ` Nierozliczone koszty ${money(-profit)} odliczysz za rok.` : '';
    settlement.explain('Waluty wirtualne', `Rozliczamy je osobno. Dochód to ${money(positive(profit))}.${left}`);
  }
  const [tax, credit] = [onGains.tax + onCurrencies.tax, onGains.credit + withheld + onCurrencies.credit];
  const taxed = base + wholeZlote(positive(profit));
  settlement.explain('Podatek', explainLinearTax(taxed, tax, credit));

  const { sheet } = settlement;
  sheet.table(
    'Dochody z kapitałów pieniężnych',
    [
      ['PIT-8C', onForms],
      ['Inne przychody', others],
    ],
    {
      revenue: onForms.revenue + others.revenue,
      cost: onForms.cost + others.cost,
    },
  );
  const ofGains = 'Podatek od kapitałów pieniężnych';
  sheet.lead(
    ofGains,
    [
      ['Przychód', onForms.revenue + others.revenue],
      ['Koszty', -onForms.cost - others.cost],
    ],
    gain < 0 ? ['Strata', gain] : ['Dochód', gain],
  );
  sheet.lead(ofGains, [['Dochód', deductions.whole], ...deductions.lines, rounding(deductions.left)], [BASE, base]);
  sheet.lead(
    ofGains,
    [
      ['Podatek', onGains.tax],
      [CREDIT, -onGains.credit],
      ['Podatek od oszczędności pobrany za granicą', -withheld],
      rounding(onGains.tax - onGains.credit - withheld),
    ],
    ['Podatek należny od kapitałów', dueOnGains],
  );
  const ofCurrencies = 'Waluty wirtualne';
  sheet.lead(
    ofCurrencies,
    [
      ['Przychód', currencies.revenue],
      ['Koszty tego roku', -currencies.cost],
      ['Koszty z lat ubiegłych', -currencies.earlier],
    ],
    profit < 0 ? ['Koszty do odliczenia za rok', profit] : ['Dochód', profit],
  );
  sheet.lead(ofCurrencies, [['Dochód', positive(profit)], rounding(positive(profit))], [BASE, wholeZlote(positive(profit))]);
  sheet.lead(
    ofCurrencies,
    [['Podatek', onCurrencies.tax], [CREDIT, -onCurrencies.credit], rounding(onCurrencies.tax - onCurrencies.credit)],
    ['Podatek należny od walut', onCurrencies.due],
  );
  sheet.adjust(
    'Rozliczenie',
    [
      ['Podatek należny od kapitałów', dueOnGains],
      ['Podatek należny od walut', onCurrencies.due],
    ],
    [DUE, dueOnGains + onCurrencies.due],
  );
  const flatRate = flatRateTax(
    grosze(sums.kwota_pit38_zryczaltowany_nie_pobrany),
    grosze(sums.kwota_pit38_zryczaltowany_zagranica),
    grosze(sums.kwota_pit38_zagranica_30a_9),
    Boolean(dane.podatek_zagranica_pit38_zaokr),
  );
  const balance = {
    due: dueOnGains + onCurrencies.due,
    advances: [['Zaliczki przekazane płatnikowi', grosze(sums.pit38ZaliczkiPrzekazanePlatnikowi)]] satisfies Lines,
    flatRate: [[FLAT_RATE, flatRate]] satisfies Lines,
  };
  const { toPay, toRefund } = settleBalance(balance);
  setAmounts(sums, {
    przychPit8C_E: onForms.revenue,
    kosztPit8C_E: onForms.cost,
    przychPit8C_F: others.revenue,
    kosztPit8C_F: others.cost,
    przychPit38_razem: onForms.revenue + others.revenue + currencies.revenue,
    kosztPit38_razem: onForms.cost + others.cost + currencies.cost + currencies.earlier,
    dochPit38: deductions.whole,
    stratPit38: positive(-gain),
    przychKrypto: currencies.revenue,
    kosztKrypto: currencies.cost,
    kosztKryptoPoprzRok: currencies.earlier,
    podstawaObliczeniaPodatku: base,
    kwota_stratyPit38: losses,
    podatekPit38: onGains.tax,
    kwota_pit38_zagranica_30b_5a: onGains.credit,
    roznicaPodatkuPit38: dueOnGains,
    podatekKrypto: onCurrencies.tax,
    kwota_pit38_zagranica_30b_5e: onCurrencies.credit,
    podatekNalzenyPit38: balance.due,
    doZaplatyPit38: toPay,
    nadplataPit38: toRefund,
    kwotaOppPit38: organisationShare(settlement, balance.due),
  });
  explainBalance(settlement, balance);
}
