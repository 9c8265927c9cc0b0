import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { ZelvoActions } from '#actions/ZelvoActions';
import { mount } from '#testing/mount';
import { openDevice, wizard } from '#testing/wizard';
import { DorvikPage } from './DorvikPage';

test('whoever presses again because the next page is late has each form once', async () => {
  openDevice();
  ZelvoActions.startKreator(null);
  await expect.poll(() => wizard()?.form).toBeTruthy();
  const kreator = wizard();
  const goOn = vi.spyOn(kreator, 'goForward').mockReturnValue();
  const income = '<przychodyPIT37_36_38_39Arr><item><przychStosPracy>60000</przychStosPracy></item></przychodyPIT37_36_38_39Arr>';
  const person = `<PersonCompanyList><item>${income}</item></PersonCompanyList>`;
  const xmlFileContent = `<data><Profiles><item>${person}</item></Profiles></data>`;
  const forms = [{ form_symbol: 'PIT-11 (29)', title: 'PIT-11', xmlFileContent, year: '2023' }];
  vi.spyOn(window, 'fetch').mockResolvedValue(Response.json({ data: { forms } }));
  const page = createRef<DorvikPage>();
  mount(<DorvikPage ref={page} kreator={kreator} />);
  await expect.poll(() => page.current!.state.forms).toEqual(forms);
  await page.current!.goForward();
  await page.current!.goForward();
  expect(goOn).toHaveBeenCalledTimes(2);
  expect(kreator.dane.przychodyPodatnik.source).toMatchObject([{ przychStosPracy: 60_000 }]);
});
