import type { XMLElement } from './readXML';

/** What the schema of a form asks of its positions. Those that are not named hold an amount with grosze, which is not below 0. */
interface PositionRules {
  required: readonly number[];
  /** Of each pair one has to stand there, and not both. */
  either: readonly [number, number][];
  /** All of each group, or none. */
  together: readonly (readonly number[])[];
  values: Record<number, RegExp>;
}

const AMOUNT = /^\d+\.\d\d$/;
const WHOLE = /^\d+$/;
const valuesOf = (pattern: RegExp, ...positions: number[]) =>
  Object.fromEntries(positions.map((position) => [position, pattern]));
const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index);

const pit38: PositionRules = {
  required: [24, 25, 29, 30, 31],
  either: [
    [26, 27],
    [49, 50],
  ],
  together: [
    [20, 21],
    [22, 23],
    [39, 40, 41],
  ],
  values: {
    ...valuesOf(WHOLE, 29, 33, 39, 43, 48, ...from(51, 62), 69),
    ...valuesOf(/^((\d|1[0-8])\.\d\d|19\.00)$/, 30, 40),
    ...valuesOf(/^[12]$/, 7),
    64: /^\d{10}$/,
    65: /^\d+\.\d$/,
    66: /\S/,
    67: /^1$/,
  },
};

const pit28: PositionRules = {
  required: [99, 143, 223, 227, 229, 231],
  either: [[236, 237]],
  together: [],
  values: {
    ...valuesOf(WHOLE, ...from(195, 207), 231, 233, ...from(235, 249)),
    ...valuesOf(/^1$/, 19, 21, 23),
    232: /^20\d\d$/,
    234: /^[123]$/,
  },
};

const RULES: Record<string, PositionRules> = { 'PIT-28 (26)': pit28, 'PIT-38 (15)': pit38, 'PIT-38 (16)': pit38 };

/** The first position that the form's schema refuses or misses, as far as the schema is published. */
export function checkPositionRules(symbol: string, positions: readonly Pick<XMLElement, 'name' | 'text'>[]): string | undefined {
  if (!Object.hasOwn(RULES, symbol)) return;
  const { required, either, together, values } = RULES[symbol];
  const held = new Map(positions.map(({ name, text }) => [Number(name.slice(2)), text]));
  const stands = (position: number) => held.has(position);
  const groups = together.filter((group) => group.some(stands));
  const missing = [...required, ...groups.flat()].find((position) => !stands(position));
  if (missing) return `Brak elementu P_${missing}`;
  const pair = either.find((both) => both.filter(stands).length !== 1);
  if (pair) return `Wymagany jest jeden z elementów P_${pair[0]} i P_${pair[1]}`;
  const wrong = [...held].find(([position, text]) => !(values[position] ?? AMOUNT).test(text));
  if (wrong) return `Wartość elementu P_${wrong[0]}`;
}
