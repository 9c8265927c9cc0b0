import workerSrc from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?url';
import { beforeAll, expect, test, vi } from 'vitest';
import { RODO } from '#core/RODO';
import { FaultVO } from '#lib/FaultVO';
import { ZelvoService } from '#model/ZelvoService';
import { press } from '#testing/controls';
import { mount } from '#testing/mount';
import { Dialogs } from '#ui/Dialogs';
import { FormSendDialog } from './FormSendDialog';
import { PreviewFormPage } from './PreviewFormPage';
import { documentOf, openDevice } from './testing';

/** A page of 200 by 100 points that says "PIT". */
const PDF = `%PDF-1.4
1 0 obj <</Type/Catalog/Pages 2 0 R>> endobj
2 0 obj <</Type/Pages/Kids[3 0 R]/Count 1>> endobj
3 0 obj <</Type/Page/Parent 2 0 R/MediaBox[0 0 200 100]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>> endobj
4 0 obj <</Length 32>> stream
BT /F 20 Tf 20 40 Td (PIT) Tj ET
endstream endobj
5 0 obj <</Type/Font/Subtype/Type1/BaseFont/Helvetica>> endobj
trailer <</Root 1 0 R>>`;

// Large: what waits for a page is not to wait for the viewer first, nor for its worker, which can do without a thread of its own.
beforeAll(async () => {
  const [worker] = await Promise.all([import(/* @vite-ignore */ workerSrc), import('./PDFViewer')]);
  Object.assign(globalThis, { pdfjsWorker: worker });
});

test('a preview that did not come can be asked for again', async () => {
  openDevice();
  vi.spyOn(ZelvoService, 'printPDF')
    .mockRejectedValueOnce(new FaultVO(503))
    .mockResolvedValue(new TextEncoder().encode(PDF).buffer);
  mount(<PreviewFormPage edekXML="<Deklaracja/>" />);
  await expect.poll(() => document.body.textContent).toContain('Nie udało się wczytać podglądu');
  press('Spróbuj ponownie');
  await expect.poll(() => document.querySelector('.PDFPage .textLayer')?.textContent).toBe('PIT');
});

test('a preview that the server refuses says why, and offers no other try', async () => {
  openDevice();
  vi.spyOn(ZelvoService, 'printPDF').mockRejectedValue(new FaultVO(400, 'Otwórz go, sprawdź i zapisz.'));
  mount(<PreviewFormPage edekXML="<Deklaracja/>" />);
  await expect.poll(() => document.body.textContent).toContain('Otwórz go, sprawdź i zapisz.');
  expect(document.body.textContent).not.toContain('Spróbuj ponownie');
});

test('a mail that did not go out is told, and can be sent again; the date stays with the document', async () => {
  openDevice();
  vi.spyOn(RODO.prototype, 'validateAndCheck').mockResolvedValue(true);
  vi.spyOn(ZelvoService, 'utilsSendMail').mockRejectedValueOnce(new FaultVO(1, 'Skrzynka jest pełna')).mockResolvedValue();
  const form = documentOf();
  (form.getMainSubform() as any).reciverEmail = 'anna@example.pl';
  mount(<FormSendDialog form={form} format="pdf" />);
  const notices = () => vi.mocked(Dialogs.showNotify).mock.calls.map(([text]) => text);
  press('Wyślij e-mail');
  await expect.poll(notices).toEqual([expect.stringContaining('deklaracji na mail: anna@example.pl. Skrzynka jest pełna')]);
  expect(form.datePrint).toBeUndefined();
  // A second press counts a moment later, and a third one would send another mail.
  await new Promise((resolve) => setTimeout(resolve, 510));
  press('Wyślij e-mail');
  await expect.poll(() => notices()[1]).toBe('Deklaracja została wysłana mailem na adres anna@example.pl');
  await expect.poll(() => [form.version, form.unsaved]).toEqual([1, false]);
  expect(form.datePrint).toBeInstanceOf(Date);
});
