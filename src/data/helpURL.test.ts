import { expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { DataService } from './DataService';
import { helpURL } from './helpURL';

test.each([
  ['2019', '{P}/pomoc#x', /\/pomoc\?rok=2019&.*#x$/],
  ['2023', '{P}/pomoc', /\/pomoc\?partner/],
  ['2019', 'https://podatki.example/', /example\/\?partner/],
])('who works on %s follows %s', (year, template, expected) => {
  vi.spyOn(DataService, 'currentYear', 'get').mockReturnValue(year);
  vi.spyOn(Config, 'isZelvo').mockReturnValue(true);
  expect(helpURL(template)).toMatch(expected);
});
