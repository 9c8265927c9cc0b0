import { afterEach, expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { DBDocument } from './DBDocument';
import { FormViewVO } from './FormViewVO';

const { WINDOW_W } = Config;

afterEach(() => {
  Config.WINDOW_W = WINDOW_W;
});

test.each([
  [true, 375, 0.28],
  [false, 1440, 0.9],
  [false, 1920, 1],
  [false, 240, 0.2],
])('on a phone: %s, a window of %i pixels begins with the zoom %f', (isPhone, width, zoom) => {
  vi.spyOn(DeviceUtil, 'isMobi').mockReturnValue(isPhone);
  Config.WINDOW_W = width;
  const view = new FormViewVO();
  view.setDefaultZoom();
  expect(view.zoom).toBe(zoom);
  view.setZoom(2.5);
  view.setDefaultZoom();
  expect(view.zoom).toBe(2);
});

test('two fingers zoom by the change of their distance', () => {
  const view = new FormViewVO();
  const heard = vi.fn();
  view.addEventListener('change', ({ payload }) => heard(payload));
  view.pinchStart(200);
  view.pinchUpdate(450.3);
  expect(view.zoom).toBe(1.25);
  expect(heard).toHaveBeenCalledExactlyOnceWith('zoom');
});

test.each([
  [{ Rok: '2023', Miesiac: 5 }, 'Maj 2023', '2023-05'],
  [{ Rok: '2023', Kwartal: 2 }, 'Q2 2023', '20232'],
  [{ Miesiac: 5 }, 'Nieustalony', ''],
])('the settlement period of a document: %j', (edeklHeader, shown, sorted) => {
  const document = new DBDocument();
  document.meta_header.edeklHeader = edeklHeader;
  expect([document.temp_okresRozliczeniowy, document.temp_okresRozliczeniowySort]).toEqual([shown, sorted]);
  document.temp_edekl$Rok = '';
  const { Rok: _, ...others } = edeklHeader as { Rok?: string };
  expect(document.meta_header.edeklHeader).toEqual(others);
});
