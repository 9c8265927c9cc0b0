import { afterEach, expect, test, vi } from 'vitest';
import { Config } from './Config';

const original = { ...Config };

afterEach(() => {
  Object.assign(Config, original);
});

test.each([
  ['2024-08-31', 2023],
  ['2023-09-01', 2023],
  ['2022-09-01', 2022],
  ['2024-09-01', 2023],
])('on %s the year to begin with is %i', (day, year) => {
  vi.setSystemTime(new Date(`${day}T12:00:00`));
  expect(Config.getSuggestedAktualnyRok()).toBe(year);
});

test.each([
  [767, 900, { mobile: true, tablet: false, desktop: false }],
  [768, 900, { mobile: false, tablet: false, desktop: false }],
  [800, 451, { mobile: false, tablet: true, desktop: false }],
  [1000, 451, { mobile: false, tablet: true, desktop: true }],
  [1000, 450, { mobile: false, tablet: false, desktop: false }],
])('a window of %i by %i', (width, height, sizes) => {
  vi.spyOn(window, 'innerWidth', 'get').mockReturnValue(width);
  vi.spyOn(window, 'innerHeight', 'get').mockReturnValue(height);
  expect({ mobile: Config.isMobile(), tablet: Config.isTablet(), desktop: Config.isDesktop() }).toEqual(sizes);
});

test('the flavour is unknown until it is configured', () => {
  Config.APP_TYPE = null;
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(Config.isZelvo()).toBe(false);
  expect(error).toHaveBeenCalledWith('Config.isZelvo invalid Config.APP_TYPE');
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  expect([Config.isZelvo(), Config.isBrisko(), Config.APP_NAME]).toEqual([true, false, 'Zelvo online 2023']);
});
