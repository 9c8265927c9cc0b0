import { expect, test } from 'vitest';
import { mount } from '../testing/mount';
import { ColumnDefVO } from './ColumnDefVO';
import { ColumnTypes } from './ColumnTypes';
import { ItemDefinitions } from './ItemDefinitions';
import { ObjectDataType } from './ObjectDataType';

const { bool, currency, date, datetime, object, status, text, wrappedText } = ColumnTypes;

test.each([
  [currency, 1234.5, '1 234,50'],
  [currency, -0.5, '-0,50'],
  [currency, '12,5', '12,50'],
  [currency, null, ''],
  [date, '2024-03-05', '05-03-2024'],
  [date, '1700-03-05', ''],
  [datetime, new Date(2024, 2, 5, 14, 7), '05-03-2024 14:07'],
  [datetime, null, ''],
  [bool, 0, 'NIE'],
  [bool, 'x', 'TAK'],
  [text, 7, '7'],
  [object, new ObjectDataType('a', 'red', 'Opis', 'Wartość'), 'Wartość'],
  [wrappedText, { a: 1 }, '{"a":1}'],
  [status, 200, 'nie wysłano'],
])('a cell of the type "%s" shows %o as "%s"', async (type, value, shown) => {
  const column = new ColumnDefVO({ dataField: 'value', type });
  const { host } = mount(ItemDefinitions.getColumnRenderer(column, { value, currencyCode: 'PLN' }));
  await expect.poll(() => host.querySelector('[class*=Renderer]')?.textContent).toBe(shown);
});
