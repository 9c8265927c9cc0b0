import { afterAll, beforeAll, test } from 'vitest';
import { Application } from '../application';
import { DriveAccount } from '../DriveAccount';
import { WebKit } from './WebKit';

let application: Application;

beforeAll(async () => {
  application = await Application.start({ edition: 'forms' });
});

afterAll(() => application?.stop());

function attach(): void {
  const chosen = new DataTransfer();
  chosen.items.add(new File(['Sprzedaż roweru'], 'umowa.txt', { type: 'text/plain' }));
  const input = document.querySelector<HTMLInputElement>('.addFile input')!;
  input.files = chosen.files;
  input.dispatchEvent(new Event('change', { bubbles: true }));
}

test("Safari's engine shows a file that is attached to a document with the first press", async () => {
  const account = await DriveAccount.register(application, 'ada@example.pl');
  const visitor = await WebKit.start();
  try {
    await visitor.come(`${application.address}#/editor?formId=25079982`, await account.loginSettings());
    await visitor.press('Zapisz');
    await visitor.see('został zapisany');
    await visitor.press('Moje formularze');
    await visitor.press('ZAP-3 (6)');
    await visitor.until('A place for files', () => document.querySelector('.addFile input'));
    await visitor.run(attach);
    // What can be done with it comes where the mouse rests.
    await visitor.press('umowa.txt');
    await visitor.press('Więcej');
    const known = await visitor.windows();
    await visitor.press('Zobacz załącznik');
    await visitor.turnTo(await visitor.newWindow(known));
    await visitor.see('Sprzedaż roweru');
  } finally {
    await visitor.leave();
  }
});
