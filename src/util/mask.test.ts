import { expect, test } from 'vitest';
import { logText } from '#log/logText';
import { mask } from './mask';

test.each([
  ['/epit/update?id=5&token=abc.d-e&onlineCryptKey=QQ==#x', '/epit/update?id=5&token=***&onlineCryptKey=***#x'],
  ['{"refresh_token":"a\\"b","status":1}', '{"refresh_token":***,"status":1}'],
  ['password=tajne hasło, olvartoken: x', 'password=*** hasło, olvartoken: ***'],
  ['Authorization: Bearer abc.def', 'Authorization: ***'],
  ['PESEL 44051401359, NIP 526-10-40-828 i 5261040828', 'PESEL ***, NIP *** i ***'],
  ['konto 61 1090 1014 0000 0712 1981 2874', 'konto ***'],
  ['/brisko/upo/jan.los%40example.com/0123456789abcdef0123456789ABCDEF/PIT-37', '/brisko/upo/***/PIT-37'],
  ['błąd <?xml version="1.0"?><Deklaracja><Kwota>1</Kwota></Deklaracja>', 'błąd [62 ***]'],
  [`dane ${'QUJD'.repeat(80)}`, 'dane [320 ***]'],
  ['Token has expired 1707994800000 id0A1B2C 2024-02-15', 'Token has expired 1707994800000 id0A1B2C 2024-02-15'],
  ['/brisko/travelo/0a/jan%40example.com/600100200/Jan%20%C5%81o%C5%9B/Niemcy', '/brisko/travelo/***'],
])('%s', (text, masked) => {
  expect(mask(text)).toBe(masked);
});

test('records give their names alone, forms and answers nothing', () => {
  class Return {
    income = 5000;
    toJSON() {
      return { income: this.income };
    }
  }
  const fault = { request: { url: '/x', body: '<PIT/>' }, response: { income: 1 }, list: [new Return(), null, 2] };
  expect(logText(fault)).toBe('{"request":{"url":"/x","body":"[...]"},"response":"[...]","list":["[Return]",null,2]}');
});
