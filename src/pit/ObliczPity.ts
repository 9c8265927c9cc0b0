import { ObjectUtil } from '#util/ObjectUtil';
import { DaneDziecko } from './DaneDziecko';
import type { DaneKreatora } from './DaneKreatora';
import type { Osoba } from './OsobaRozliczenia';
import { refundableContributions } from './refundableContributions';
import { wiekRowne0, zaokr } from './rounding';
import { Stale } from './Stale';

/** What a child brings a person in a month. */
interface MonthlyRelief {
  child: DaneDziecko;
  person: Osoba;
  /** From 1. */
  month: number;
  /** Which of the person's children it is in that month. */
  rank: number;
  amount: number;
}

/** What the wizard computes itself: the child relief by month, contributions, amounts of PIT/D. */
export class ObliczPity {
  /**
   * Computes the child relief of all children, among them one that is being edited or added, and gives its sum. In each
   * month a person's children are ranked in the order in which they were added, and the rank decides the amount.
   */
  static odliczeniaDzieci(dane: DaneKreatora, edited: DaneDziecko): number {
    const children = [...dane.dzieci.source.filter((child) => child.id !== edited.id), edited];
    const reliefs = ObliczPity.odliczeniaMiesieczne(children, dane.Rok);
    const totals = { podatnik: 0, malzonek: 0 };
    dane.maxDzieci = Math.max(0, ...reliefs.map(({ rank }) => rank));

    for (const child of children) {
      const amountOf = (whose: Osoba) =>
        zaokr(ObjectUtil.summary3(reliefs.map((relief) => relief.child === child && relief.person === whose && relief.amount)));
      if (!child.reczniePodatnik) child.podatnik_kwota = amountOf('podatnik');
      if (!child.recznieMalzonek) child.malzonek_kwota = amountOf('malzonek');
      totals.podatnik = zaokr(totals.podatnik + (child.podatnik_kwota || 0));
      totals.malzonek = zaokr(totals.malzonek + (child.malzonek_kwota || 0));
    }

    const { sumyPodatnik, sumyMalzonek } = dane;
    const uncovered = totals.podatnik > sumyPodatnik.ulgaNaDzieci || totals.malzonek > sumyMalzonek.ulgaNaDzieci;
    const hasDifference = dane.dzieci.length > 0 && uncovered;
    sumyPodatnik.roznicaUZ = hasDifference ? wiekRowne0(totals.podatnik - sumyPodatnik.ulgaNaDzieci) : 0;
    sumyMalzonek.roznicaUZ = hasDifference ? wiekRowne0(totals.malzonek - sumyMalzonek.ulgaNaDzieci) : 0;
    return totals.podatnik + totals.malzonek;
  }

  /** The child relief by child, month and person, whatever was entered by hand. */
  static odliczeniaMiesieczne(children: readonly DaneDziecko[], year = ''): MonthlyRelief[] {
    const ranks = { podatnik: new Map<string, number>(), malzonek: new Map<string, number>() };
    const reliefs: MonthlyRelief[] = [];
    for (const child of [...children].sort(byAdding)) {
      // The odd grosz of a shared month goes to the spouse and to the taxpayer in turn.
      let remainderToTaxpayer = false;
      for (const month of child.mozliweOdliczenieDorosleDziecko(year) ? DaneDziecko.MONTHS : []) {
        const counts = (person: Osoba) => child[`${person}_caly_rok`] || child[`${person}_${month}`];
        const persons = (['podatnik', 'malzonek'] as const).filter(counts);
        const shared = persons.length === 2;
        for (const person of persons) {
          const rank = (ranks[person].get(month) ?? 0) + 1;
          ranks[person].set(month, rank);
          const amount = ObliczPity.dzieckoKwota(year, rank, shared, remainderToTaxpayer === (person === 'podatnik'));
          reliefs.push({ child, person, month: Number(month), rank, amount });
        }
        if (shared) remainderToTaxpayer = !remainderToTaxpayer;
      }
    }
    return reliefs;
  }

  /** The relief of one month for a child of the rank; of a shared month a half, rounded, or the remainder. */
  static dzieckoKwota(year: string, rank: number, shared = false, remainder = true): number {
    if (!rank) return 0;
    const amountOf =
      rank <= 2
        ? Stale.limitUlgaNaDzieckoMiesiac1_2
        : rank === 3
          ? Stale.limitUlgaNaDzieckoMiesiac3
          : Stale.limitUlgaNaDzieckoMiesiac4;
    const amount = amountOf(year);
    if (!shared) return amount;
    const half = zaokr(amount / 2);
    return remainder ? zaokr(amount - half) : half;
  }

  /** Sums up the contributions that bound the refund of the child relief. */
  static obliczDodatkoweSkladkiZdrow(dane: DaneKreatora): void {
    for (const person of ['podatnik', 'malzonek'] as const) {
      const sums = dane.sumyOsoby(person);
      sums.skladkiSpolZdrowBezOgr = refundableContributions(sums, dane.przychodyOsoby(person).source);
    }
  }

  /** Spouses with a PIT-37 deduct housing together: their shares of an earlier PIT-36 go. */
  static pitdUsunNiepotrzebneDane(dane: DaneKreatora): void {
    if (!dane.rozliczenieZMalzonkiem() || (!dane.czyPIT37() && !dane.czyPIT36())) return;
    const ofIncome = ['kwota_pitd_odsetki_pit36', 'kwota_pitd_odliczenie_dochodu_pit36'] as const;
    for (const name of [...(dane.czyPIT37() ? ofIncome : []), 'kwota_pitd_odliczenie_podatku_pit36'] as const) {
      for (const person of ['podatnik', 'malzonek'] as const) dane[`${name}_${person}`] = 0;
    }
  }
}

/** Children in the order in which they were added. */
function byAdding(a: DaneDziecko, b: DaneDziecko): number {
  return Number(a.dataDod) - Number(b.dataDod) || (a.id < b.id ? -1 : 1);
}
