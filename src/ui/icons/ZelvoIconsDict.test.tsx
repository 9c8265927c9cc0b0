import { expect, test } from 'vitest';
import { Icons } from '#settings/Icons';
import { ZelvoIconsDict } from './ZelvoIconsDict';

test('every icon has a drawing of its own name, but for those shown as pictures', async () => {
  const { icons } = new ZelvoIconsDict();
  const pictures = Object.entries(Icons).filter(([, path]) => !icons[path]);
  expect(pictures.map(([id]) => id).join(' ')).toBe(
    'KSEF INVOICE_RACHUNEK INVOICE_PROFORMA INVOICE_SIMPLIFIED INVOICE_PREPAYMENT INVOICE_FINAL INVOICE_CASH_ACCOUNTING ' +
      'INVOICE_EX INVOICE_EU INVOICE_PM INVOICE_REFAKTURA INVOICE_WZ LOTWEN_FORMS KSEF_SYNC',
  );
  for (const [, path] of pictures) expect((await fetch(path)).headers.get('content-type'), path).toContain('svg');

  const names = Object.values(icons).map((icon) => (icon.type as { name: string }).name);
  expect(new Set(names).size).toBe(names.length);
  expect(names).toContain('CloudActive2Icon');
  expect((icons[Icons.INFORMATION].type as { name: string }).name).toBe('InformationNewIcon');
});
