import type { DanePrzychody } from '#pit/DanePrzychody';
import { grosze, money, positive, raising, share, total, wholeZlote } from './amounts';
import { DUE, explainBalance, FLAT_RATE, flatRateTax, organisationShare, settleBalance, withheldOnSavings } from './balance';
import { explainLinearTax, linearTax } from './linearTax';
import { setAmounts } from './results';
import type { Settlement } from './Settlement';
import { type Lines, rounding } from './Sheet';

/** Settles the sale of real estate, PIT-39. */
export function settleRealEstate(settlement: Settlement): void {
  const { dane, persons } = settlement;
  const { sums, incomes } = persons[0];
  const sum = (member: keyof DanePrzychody) => total(incomes.map((entry) => grosze(entry[member])));
  const taxable = (member: keyof DanePrzychody) => total(incomes.map((entry) => raising(entry[member])));
  const abroad = {
    revenue: taxable('pitzg_pit39_przychod'),
    cost: sum('pitzg_pit39_koszt'),
    writtenOff: taxable('pitzg_pit39_amortyzacja'),
  };
  const revenue = taxable('przychPit39') + abroad.revenue;
  const cost = sum('kosztPit39') + abroad.cost;
  const writtenOff = taxable('amortyzacjaPit39') + abroad.writtenOff;
  const gain = revenue - cost + writtenOff;
  const income = positive(gain);

  // What of the price goes into a home exempts the same part of the income.
  const spent = Math.min(grosze(sums.pit39_wydatki_na_cele_mieszkaniowe), revenue);
  const exempt = share(income, spent, revenue);
  const base = wholeZlote(income - exempt);
  const { tax, credit, due } = linearTax(base, income, {
    income: positive(abroad.revenue - abroad.cost + abroad.writtenOff),
    paid: sum('pitzg_podatek_pit39'),
  });

  const restored = writtenOff ? ` i dodaliśmy odpisy amortyzacyjne ${money(writtenOff)}` : '';
  settlement.explain(
    'Dochód',
    `Od przychodu ${money(revenue)} odjęliśmy koszty ${money(cost)}${restored}. Dochód to ${money(income)}.`,
  );
  if (exempt) {
    settlement.explain(
      'Zwolnienie',
      `Na własne cele mieszkaniowe wydajesz ${money(spent)}, dlatego ${money(exempt)} dochodu jest wolne od podatku.`,
    );
  }
  settlement.explain('Podatek', explainLinearTax(base, tax, credit));

  const flatRate = flatRateTax(
    raising(sums.pit39_zryczaltowany_29_30_30a),
    grosze(sums.pit39_zryczaltowany_30a_ust1),
    grosze(sums.pit39_zagranica_9) + withheldOnSavings(settlement.year, sums.pit39_zagranica_10),
    Boolean(dane.podatek_zagranica_pit38_zaokr),
  );
  const { sheet } = settlement;
  sheet.lead(
    'Dochód',
    [
      ['Przychód', revenue],
      ['Koszty', -cost],
      ['Odpisy amortyzacyjne', writtenOff],
    ],
    gain < 0 ? ['Strata', gain] : ['Dochód', income],
  );
  sheet.lead(
    'Podatek',
    [['Dochód', income], ['Dochód wolny od podatku', -exempt], rounding(income - exempt)],
    ['Podstawa obliczenia podatku', base],
  );
  sheet.lead('Podatek', [['Podatek', tax], ['Podatek zapłacony za granicą', -credit], rounding(tax - credit)], [DUE, due]);
  const balance = { due, advances: [], flatRate: [[FLAT_RATE, flatRate]] satisfies Lines };
  const { toPay, toRefund } = settleBalance(balance);
  setAmounts(sums, {
    pit39Przychod: revenue,
    pit39Koszt: cost,
    pit39OdpisAmortyzacyjny: writtenOff,
    pit39Dochod: income,
    pit39Strata: positive(-gain),
    pit39DochodZwolniony: exempt,
    pit39PodstawaOpodatkowania: base,
    pit39PodatekOdDochodu: tax,
    pit39PodatekZaGranica: credit,
    pit39PodatekNalezny: due,
    pit39DoZaplaty: toPay,
    pit39Nadplata: toRefund,
    kwotaOppPit39: organisationShare(settlement, due),
  });
  explainBalance(settlement, balance);
}
