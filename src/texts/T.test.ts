import { expect, test } from 'vitest';
import { format } from '#util/format';
import { T } from './T';

test.each([
  ['every occurrence', '${p0}% i ${p0}%', ['1,5'], '1,5% i 1,5%'],
  ['any order', '${p1} za ${p0}', [2022, 'podatnika'], 'podatnika za 2022'],
  ['missing arguments', 'wysłać ${p1} na ${p0}', ['a@b.pl'], 'wysłać  na a@b.pl'],
  ['zero', '${p0} zł', [0], '0 zł'],
  ['an argument is never filled itself', '${p0} ${p1}', ['${p1} $&', 'x'], '${p1} $& x'],
  ['two digits are no placeholder', '${p12}', ['x'], '${p12}'],
  ['no markup, no change', '${p0}', ['a=1&b=2'], 'a=1&b=2'],
  ['markup shows as text', '${p0}', ['<b>Kowalski</b> & syn'], 'Kowalski &amp; syn'],
  ['a sign stays a sign', '${p0}', ['kwota < 100'], 'kwota &lt; 100'],
  [
    'no element survives',
    '${p0}',
    ['<<b>img src=x onerror="a>b">x<script>alert(1)</script>'],
    '&lt;img src=x onerror="a&gt;b"&gt;x',
  ],
])('format: %s', (_, text, args, filled) => {
  expect(format(text, ...args)).toBe(filled);
});

test('texts are found by a name put together at run time', () => {
  expect(T.ta('fault503')).toBe(T.serverTemporaryUnavailable);
  expect(T.ta('fault429')).toBeUndefined();
  expect(T.ta('constructor')).toBeUndefined();
});

test('every text is found once all are there', async () => {
  await T.fetchAllTexts();
  expect([T.ta('question'), T.ta('fault503'), T.ta('edeklaracjePrzychod2022')]).toEqual([
    T.question,
    T.serverTemporaryUnavailable,
    T.edeklaracjePrzychod2022,
  ]);
  expect(T.ta('fault429')).toBeUndefined();
});
