import { money, positive, total } from './amounts';
import type { Person, Settlement } from './Settlement';

/** What is taken off an income, a revenue or a tax, one after the other as long as something is left of it. */
export class Deductions {
  readonly list: { name: string; amount: number }[] = [];
  /** What nothing was taken off yet. */
  left: number;

  constructor(
    private readonly settlement: Settlement,
    private readonly person: Pick<Person, 'whose'>,
    readonly whole: number,
    /** What the amounts are taken off, in the genitive. */
    private readonly from = 'dochodu',
  ) {
    this.left = whole;
  }

  /** Takes an amount off as far as `limit` and the rest allow, and gives what was taken. */
  take(name: string, amount: number, limit = Number.POSITIVE_INFINITY, why = 'bo tyle wynosi limit'): number {
    const taken = positive(Math.min(amount, limit, this.left));
    if (taken < amount) {
      const reason = taken < this.left ? why : `bo na więcej nie wystarcza ${this.from}`;
      this.settlement.noteCapped(`${name}${this.person.whose}`, amount, taken, reason);
    }
    if (taken) this.list.push({ name, amount: taken });
    this.left -= taken;
    return taken;
  }

  get sum(): number {
    return total(this.list.map(({ amount }) => amount));
  }

  /** The amounts as a sentence lists them. */
  get text(): string {
    return this.list.map(({ name, amount }) => `${name.charAt(0).toLowerCase()}${name.slice(1)} ${money(amount)}`).join(', ');
  }
}
