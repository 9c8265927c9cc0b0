import { money, share, wholeZlote } from './amounts';

/** Per cent of capital gains, and of the income of a business that is not taxed on the scale. */
export const LINEAR_RATE = 19;

/** The part of an income that comes from abroad. */
interface Abroad {
  income: number;
  /** What a treaty has in place of the ordinary rate. */
  rate?: number;
  /** The tax paid there. */
  paid: number;
}

/** The tax on a base, what of the foreign tax counts, and what is due after it. */
export function linearTax(base: number, income: number, abroad: Abroad): { tax: number; credit: number; due: number } {
  const foreign = Math.min(base, abroad.income);
  const tax = share(
    (base - foreign) * LINEAR_RATE + foreign * (Number(abroad.rate) > 0 ? Number(abroad.rate) : LINEAR_RATE),
    1,
    100,
  );
  const credit = Math.min(abroad.paid, share(tax, abroad.income, income), tax);
  return { tax, credit, due: wholeZlote(tax - credit) };
}

/** Tells how the tax came about, and what was taken off it for a tax paid abroad. */
export function explainLinearTax(base: number, tax: number, credit = 0): string {
  const isUsual = tax === share(base, LINEAR_RATE, 100);
  const rate = isUsual ? '' : ', a od dochodu zagranicznego według stawki z umowy międzynarodowej';
  const left = credit ? ` Odjęliśmy od niego podatek zapłacony za granicą: ${money(credit)}.` : '';
  return `Podstawa zaokrąglona do pełnych złotych to ${money(base)}. Podatek wynosi ${LINEAR_RATE}%${rate}: ${money(tax)}.${left}`;
}
