import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneDziecko } from '#pit/DaneDziecko';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DaneUlgi } from '#pit/DaneUlgi';
import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { incomeKinds, type Kind, type Taxation, taxationOf } from '#pit/incomeKinds';
import type { TaxYear } from '#settings/taxYears';

/** Numbers that look random and are the same in each run. */
export function seeded(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

const AMOUNT =
  /^(przych|koszt|zal|s_|dzial|najem|spozyw|art17|dotacja|emerytury|kwota|wplac|strat|ikze|odliczenie|pitzg_pod|dochNie)/;
/** Members that decide what the return is, and those that hold no amount. */
const KEPT =
  /^(_|Rok|CelZlozenia|sposob|num$|typ$|view|udzialy|engineVersion|atrybuty|czyPESEL|jaki|zerujUlgi|liczba|opp|aktywnaPit(28|3)|podatekLiniowy)|__dekl$/i;
const CHOICES: Record<string, unknown[]> = {
  pitmKomu: [1, 2, 3],
  pitd_deklaracja: ['1', '2', ''],
  pitzg_podwojne_opodatkowanie: [0, 1, 2],
  odliczenieNabycieTerminalaLimitType: [1, 2, 3],
  pitz_rok_zwolnienia: ['2015', '2019', '2021'],
  rok_pit_ip: [2018, 2020, 2022],
};

/** Random returns for tests: whatever their records have room for is entered. */
export class Household {
  constructor(private readonly random: () => number) {}

  readonly pick = <T>(items: readonly T[]): T => items[Math.floor(this.random() * items.length)];
  readonly happens = (share: number) => this.random() < share;
  readonly amount = () =>
    Math.round(10 ** (2 + this.random() * 3.2) * (this.happens(0.5) ? 1 : 100)) / (this.happens(0.5) ? 1 : 100);

  /** Fills in some of the members that a record has, whatever they are. */
  fill<T extends object>(record: T, share: number): T {
    for (const [name, value] of Object.entries(record)) {
      if (KEPT.test(name) || !this.happens(share)) continue;
      const isAmount = value === 0 || (value === undefined && AMOUNT.test(name));
      const isTick = typeof value === 'boolean' || value === undefined;
      if (name in CHOICES) Object.assign(record, { [name]: this.pick(CHOICES[name]) });
      else if (isAmount) Object.assign(record, { [name]: this.amount() });
      else if (isTick) Object.assign(record, { [name]: this.happens(0.7) });
    }
    return record;
  }

  make(taxation: Taxation, year: TaxYear): DaneKreatora {
    const dane = new DaneKreatora(year, 1, true);
    if (taxation === 'scale') dane.sposobOpodatowania = this.pick([1, 2, 4]);
    // Much of what a return has room for, and most incomes, make it a PIT-36.
    const isPit37 = taxation === 'scale' && this.happens(0.4);
    this.fill(dane, isPit37 ? 0.01 : 0.1);
    const kinds = (Object.keys(incomeKinds) as Kind[]).filter(
      (kind) => taxationOf({ typ: kind } as never, year) === taxation && (!isPit37 || incomeKinds[kind].form === 'PIT37'),
    );
    for (const person of ['podatnik', 'malzonek'] as const) {
      const sums = this.fill(dane.sumyOsoby(person), 0.05);
      this.fill(sums.dzialGosp, 0.2);
      const count = this.pick([1, 1, 2, 4]);
      for (let index = 0; index < count; index++) {
        const income = new DanePrzychody(this.pick(kinds));
        income.udzialy = this.pick([50, 100]);
        dane.przychodyOsoby(person).push(this.fill(income, 0.15));
      }
      if (this.happens(0.2)) {
        const { GOSPODARCZA, PIT_IP, ROLNA_SPECJALNA } = DaneWierzycielDluznik;
        const claim = new DaneWierzycielDluznik(this.pick(['Wierzyciel', 'Dłużnik']));
        const typZrodla = this.pick([GOSPODARCZA, PIT_IP, ROLNA_SPECJALNA]);
        sums.dluznikWierzycielArr.push(Object.assign(claim, { typZrodla, kwota: this.amount() }));
      }
    }
    if (this.happens(0.3)) {
      const child = Object.assign(new DaneDziecko(), { podatnik_kwota: 1112.04, malzonek_kwota: 500 });
      dane.dzieci.push(child);
    }
    const gift = { cel: this.pick([1, 2, 3, 4, 5, 6, 7]), kwotaPodatnik: this.amount(), kwotaMalzonek: this.amount() };
    if (this.happens(0.2)) dane.darowiznyArr.push(Object.assign(new DaneDarowizny(), gift));
    const expenses = { kto_to_jest: 'podatnik', samochod: 2000, leki_luty: 500 };
    if (this.happens(0.2)) dane.ulgiRehabPodatnik.push(Object.assign(new DaneUlgi(), expenses));
    return dane;
  }
}
