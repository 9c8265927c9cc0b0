import { countsAny, kindsWith } from './incomeKinds';
import { MONTHS, sumMonths } from './months';
import type { SumyPrzychody } from './SumyPrzychody';

const FARM = kindsWith('farm');

/** Where the advances due and paid stand, and what tells of their months whether the amount paid was taken over or typed. */
const PLACES = {
  business: { due: 'mies', paid: 'zap_mies', origins: 'zap_mies_zrodla', opened: 'zaplacone_zaliczki_wypelnione' },
  rent: { due: 'naj_mies', paid: 'naj_zap_mies', origins: 'naj_zap_mies_zrodla', opened: 'naj_zaplacone_zaliczki_wypelnione' },
} as const;
const [TAKEN_OVER, TYPED, TYPED_EARLIER] = ['n', 'w', 'd'];

/** Whether months were filled in where a return of an earlier release asked for all advances together, those on a farm, too. */
export function tellOfFarm({ dzialGosp, zaplacone_zaliczki_wypelnione }: SumyPrzychody): boolean {
  return Boolean(zaplacone_zaliczki_wypelnione) && (dzialGosp.zap_mies_zrodla || TYPED_EARLIER).includes(TYPED_EARLIER);
}

/**
 * The advances that a person has paid, by month. What was due stands in for them, also when it changes later, except in the
 * months in which the person has typed what he paid.
 */
export class PaidAdvances {
  private readonly place;
  private readonly months;

  constructor(
    private readonly sums: SumyPrzychody,
    on: keyof typeof PLACES,
  ) {
    this.place = PLACES[on];
    this.months = sums.dzialGosp as unknown as Record<string, number>;
  }

  /** Some month shows what was due in place of what the person has typed. */
  get isTakenOver(): boolean {
    const { origins } = this;
    return MONTHS.some((month) => origins[month - 1] === TAKEN_OVER && this.dueIn(month) > 0);
  }

  /** What is due stands for nothing in such a month. */
  hasTyped(month: number): boolean {
    return this.origins[month - 1] !== TAKEN_OVER;
  }

  /** Their page is opened. Until then the computation itself takes all that was due for paid. */
  open(): void {
    this.takeOver();
    this.sums[this.place.opened] = true;
  }

  /** Something else is due. */
  follow(): void {
    if (this.sums[this.place.opened]) this.takeOver();
  }

  /** What was due was paid, whatever was typed. */
  copyDue(): void {
    this.forget(MONTHS);
    this.takeOver();
  }

  /** The person has typed what he paid in a month. */
  type(month: number): void {
    this.mark([month], TYPED);
  }

  /** What counts as paid by now was paid, whatever will be due. */
  keep(): void {
    this.open();
    this.mark(MONTHS, TYPED);
  }

  /** What was typed for those months counts no more. */
  forget(months: readonly number[]): void {
    this.mark(months, TAKEN_OVER);
  }

  private takeOver(): void {
    const { origins } = this;
    for (const month of MONTHS) if (origins[month - 1] === TAKEN_OVER) this.months[this.place.paid + month] = this.dueIn(month);
    this.origins = origins;
  }

  private mark(months: readonly number[], mark: string): void {
    this.origins = this.origins.map((origin, index) => (months.includes(index + 1) ? mark : origin));
  }

  /** Returns of earlier releases don't say what was typed: there, whatever differs from "nothing due, nothing paid" stays. */
  private get origins(): string[] {
    const { due, opened, origins, paid } = this.place;
    const known = this.sums.dzialGosp[origins];
    if (known) return [...known];
    const isTyped = (month: number) => this.months[paid + month] || (this.sums[opened] && this.months[due + month]);
    return MONTHS.map((month) => (isTyped(month) ? (this.sums[opened] ? TYPED_EARLIER : TYPED) : TAKEN_OVER));
  }

  private set origins(value: string[]) {
    this.sums.dzialGosp[this.place.origins] = value.join('');
  }

  /** The advance on a farm that no month tells is that of the whole year: it stands in the last month. */
  private dueIn(month: number): number {
    const { due } = this.place;
    const ofYear = due === 'mies' && month === 12 && countsAny(this.sums, FARM) && !sumMonths(this.months, due);
    return ofYear ? this.sums.dzialGosp.zalSpecjalnaRolna : this.months[due + month];
  }
}
