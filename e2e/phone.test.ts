import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Application } from './application';
import { filed, send, waitForReceipt } from './filing';
import { Phone } from './Phone';
import { PlainServer } from './PlainServer';
import { ANNA, JAN, ONE_JOB, Wizard } from './Wizard';

vi.setConfig({ testTimeout: 120_000 });

/** The files that came with the phone application; its services are elsewhere. */
let site: PlainServer;
let application: Application;

beforeAll(async () => {
  site = await PlainServer.start();
  application = await Application.start('pit', site.address);
  site.install(application.servicesAddress);
});

afterAll(async () => {
  await application?.stop();
  site?.stop();
});

test.each([
  { system: 'android', person: JAN, place: 'sd/Download', taker: 'view' },
  { system: 'ios', person: ANNA, place: 'synced/zelvo', taker: 'share' },
] as const)(
  'on $system a return goes the whole way, its PDF to the viewer, its own file to whoever takes it there',
  async ({ person, place, system, taker }) => {
    const phone = await Phone.open(application, { system, late: 300 });
    const { page } = phone;
    const wizard = new Wizard(page);
    await wizard.start();
    await wizard.enterTaxpayer(person);
    await wizard.addPit11(ONE_JOB);
    await wizard.goTo('podsumowanie');
    await page.getByText('47,00 zł').waitFor();
    await page.getByRole('button', { name: 'Pobierz PDF' }).click();
    const [pdf, type] = await phone.waitFor('view');
    expect([pdf, type]).toEqual([expect.stringMatching(`^file:///${place}/PIT-37.*pdf$`), 'application/pdf']);
    expect(phone.files.get(decodeURI(pdf as string))?.toString('latin1')).toMatch(/^%PDF-/);
    const count = (await filed(application)).length;
    await send(page);
    await waitForReceipt(page);
    expect(await filed(application)).toHaveLength(count + 1);

    await phone.start();
    await page.getByText(`PIT-37 ${person.imie}`).click();
    await page.getByRole('button', { name: 'Pobierz', exact: true }).click();
    await page.getByRole('button', { name: 'Pobierz plik XML' }).click();
    await expect.poll(() => phone.asked(taker).at(-1)?.[0]).toMatch(/\.zelvo$/);
    expect(phone.asked('error')).toEqual([]);
  },
);
