import { money, positive, total } from './amounts';
import type { Person, Settlement } from './Settlement';
import type { Lines } from './Sheet';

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
    /** The part of the whole that the business brought, as far as nothing was taken off it. */
    public ofBusiness = 0,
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

  /** Takes off what only the income of the business bears. */
  takeOfBusiness(name: string, amount: number, limit = Number.POSITIVE_INFINITY): number {
    const why = limit < this.ofBusiness ? undefined : `bo na więcej nie wystarcza ${this.from} z działalności`;
    const taken = this.take(name, amount, Math.min(limit, this.ofBusiness), why);
    this.ofBusiness -= taken;
    return taken;
  }

  /** Takes off losses, which lower the income of their own source: at most `bearer`, the largest that there is. */
  takeLosses(amount: number, bearer: number): number {
    const name = 'Straty z lat ubiegłych';
    return bearer === this.ofBusiness ? this.takeOfBusiness(name, amount) : this.take(name, amount, bearer);
  }

  get sum(): number {
    return total(this.list.map(({ amount }) => amount));
  }

  /** What was taken off under a name. */
  amountOf(name: string): number {
    return total(this.list.filter((entry) => entry.name === name).map(({ amount }) => amount));
  }

  /** The amounts as a column holds them that leads to what is left. */
  get lines(): Lines {
    return this.list.map(({ name, amount }) => [name, -amount]);
  }

  /** The amounts as a sentence lists them. */
  get text(): string {
    return this.list.map(({ name, amount }) => `${name.charAt(0).toLowerCase()}${name.slice(1)} ${money(amount)}`).join(', ');
  }
}
