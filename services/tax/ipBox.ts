import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { grosze, money, positive, raising, share, wholeZlote } from './amounts';
import { BAD_DEBTS, badDebtsLeft, badDebtsOf } from './badDebts';
import { Deductions } from './Deductions';
import { isDeferredTo } from './newBusiness';
import { hasExemptYear, hasIpBox } from './personFlags';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';
import { type Lines, rounding } from './Sheet';

/** Per cent of the income from rights of intellectual property. */
const RATE = 5;
const FIRST_YEAR = '2019';

const isAsked = ({ dane, year }: Settlement, { who }: Person) => year >= FIRST_YEAR && hasIpBox(dane, who);

/** The income from such rights that is taxed like the rest of a business, whose own page does not hold it. */
export function ordinaryRightsIncome(settlement: Settlement, person: Person): number {
  if (!isAsked(settlement, person)) return 0;
  const { dochNiepod5IPBoxArt44Ust7a, dochNiepod5IPBoxZwol63a, dochNiepod5IPBoxZwol63b, dzialGosp } = person.sums;
  const exempt =
    (hasExemptYear(settlement.dane, person.who) ? grosze(dochNiepod5IPBoxArt44Ust7a) : 0) +
    ofInvestments(settlement, dochNiepod5IPBoxZwol63a, dochNiepod5IPBoxZwol63b);
  const income = positive(grosze(dzialGosp.dochNiepod5IPBox) - exempt);
  if (income) {
    const what = `${money(income)} z kwalifikowanych praw nie podlega stawce ${RATE}%`;
    settlement.explain(`Dochód z praw${person.whose}`, `${what}, więc doliczyliśmy je do dochodu z działalności.`);
  }
  return income;
}

/** What is exempt for investments: at the linear rate economic zones bring nothing. */
function ofInvestments({ dane }: Settlement, inZones: number, anywhere: number): number {
  return grosze(anywhere) + (dane.czyPIT36L() ? 0 : grosze(inZones));
}

/** Settles the income that is taxed at 5%, apart from all the rest, and gives the tax in whole złote. */
export function settleIpBox(settlement: Settlement, person: Person): Lines[number] {
  const { sums, whose } = person;
  const name = `Podatek od kwalifikowanych praw${whose}`;
  if (!isAsked(settlement, person)) return [name, 0];
  const exempt = grosze(sums.dochod_5_proc_ip_box) + ofInvestments(settlement, sums.dochod_63a_ip_box, sums.dochod_63b_ip_box);
  const entered = grosze(sums.dochod_z_kwalifikowanych_praw_ip_box);
  const entitled = raising(sums.dochod_7a_ip_box);
  const deferred = entitled && isDeferredTo(settlement, person, sums.rok_pit_ip) ? entitled : 0;
  const income = positive(entered - exempt) + deferred;
  const loss = grosze(sums.strata_z_praw_ip_box);

  const debts = badDebtsOf(settlement, person, DaneWierzycielDluznik.PIT_IP);
  // Without an income the loss takes up what would raise it.
  const deductions = new Deductions(settlement, person, debts > 0 ? positive((income || -loss) + debts) : income);
  const earlier = badDebtsLeft(settlement, sums.pitip_nieodliczone_poprz_lata);
  deductions.take(`${BAD_DEBTS} (IP Box)`, positive(-debts) + earlier);
  const base = wholeZlote(deductions.left);
  const tax = wholeZlote(share(base, RATE, 100));
  const fromTax = new Deductions(settlement, person, tax + raising(sums.doliczenia_do_podatku_ip_box), 'podatku');
  fromTax.take(`Odliczenia od podatku ${RATE}%`, grosze(sums.odliczenia_od_podatku_ip_box));
  const due = wholeZlote(fromTax.left);
  settlement.sheet.lead(
    `IP Box${whose}`,
    [
      ['Dochód z kwalifikowanych praw', entered],
      ['Dochód wolny od podatku', -Math.min(exempt, entered)],
      ['20% dochodu z roku zwolnienia', deferred],
      [BAD_DEBTS, deductions.whole - income],
      ...deductions.lines,
      rounding(deductions.left),
    ],
    ['Podstawa opodatkowania', base],
  );
  settlement.sheet.lead(
    `IP Box${whose}`,
    [
      [`Podatek ${RATE}% od ${money(base)}`, tax],
      ['Doliczenia do podatku', fromTax.whole - tax],
      ...fromTax.lines,
      rounding(fromTax.left),
    ],
    [name, due],
  );
  setAmounts(sums, { podstawaIPBox: base, podatek5IPBoxPrzedDolicz: tax, podatek5IPBox: due });
  const told = [
    base && `Od ${money(base)} dochodu z kwalifikowanych praw podatek wynosi ${RATE}%, czyli ${money(tax)}.`,
    due !== tax && `Po doliczeniach i odliczeniach zostaje ${money(due)}.`,
    loss && `Stratę ${money(loss)} odliczysz od dochodu z tych samych praw w ciągu pięciu lat.`,
  ].filter(Boolean);
  if (told.length) settlement.explain(`IP Box${whose}`, told.join(' '));
  return [name, due];
}
