/*
 * The words carry the blanks that stand around them in an amount, so neighbouring words are two blanks apart. Printed
 * forms and texts compared with them hold amounts written this way.
 */
const spaced = (words: string) => ['', ...words.split(' ').map((word) => ` ${word} `)];

const UNITS = spaced('jeden dwa trzy cztery pięć sześć siedem osiem dziewięć');
const TEENS = spaced('jedenaście dwanaście trzynaście czternaście piętnaście szesnaście siedemnaście osiemnaście dziewiętnaście');
TEENS[0] = 'dziesięć';
const TENS = spaced(
  'dziesięć dwadzieścia trzydzieści czterdzieści pięćdziesiąt sześćdziesiąt siedemdziesiąt osiemdziesiąt dziewięćdziesiąt',
);
const HUNDREDS = spaced('sto dwieście trzysta czterysta pięćset sześćset siedemset osiemset dziewięćset');
/** Thousands, millions and billions, each for 1, for 2 to 4 and for more. */
const SCALES = ['tysiąc tysiące tysięcy', 'milion miliony milionów', 'miliard miliardy miliardów'].map((words) =>
  spaced(words).slice(1),
);
const MAX = 999_999_999_999;

/** An amount in words, the grosze in digits: "dwanaście  zł 50/100 gr". */
export function kwotaSlownie(amount: number | string | null | undefined, currency = 'PLN', grosz = 'gr'): string {
  const value = Number(amount) || 0;
  if (Math.abs(value) > MAX) return String(value);
  const total = Math.abs(Math.round(value * 100));
  if (!total) return `zero ${currency}`;
  const zlote = Math.floor(total / 100);
  const rest = total % 100;
  const higher = SCALES.map((forms, index) => scaled(Math.floor(zlote / 1000 ** (index + 1)) % 1000, forms)).reverse();
  const inWords = zlote ? higher.join('') + lowest(zlote % 1000) : 'zero';
  const text = `${inWords} ${currency} ${rest || '00'}/100${groszy(currency, grosz)}`.trim();
  return value < 0 ? `minus ${text}` : text;
}

/** The word behind the grosze, which only Polish money has. */
export function groszy(currency: string, grosz: string): string {
  return grosz && (currency === 'PLN' || currency === 'zł') ? ` ${grosz}` : '';
}

/** The hundreds, tens and units of a group; `teen` tells whether one word stands for both of the last. */
function words(group: number, teen: boolean): string {
  const [tens, units] = [Math.floor(group / 10) % 10, group % 10];
  return HUNDREDS[Math.floor(group / 100)] + (teen ? TEENS[units] : TENS[tens] + UNITS[units]);
}

function lowest(group: number): string {
  return words(group, group % 100 > 10 && group % 100 < 20);
}

function scaled(group: number, [one, few, many]: string[]): string {
  if (group <= 1) return group ? one : '';
  const teen = Math.floor(group / 10) % 10 === 1;
  return words(group, teen) + (!teen && group % 10 >= 2 && group % 10 <= 4 ? few : many);
}
