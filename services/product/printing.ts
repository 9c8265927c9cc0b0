import { type Context, Hono } from 'hono';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { base64encode } from '#util/conversions';
import { sendingSettings, writeDeclaration } from './declaration';
import { printDeclaration, printForm } from './printForm';
import { type PrintOptions, printReturn } from './printReturn';
import { readForm } from './readForm';
import { readEncoded, readFields } from './readRequest';
import { refuse } from './readReturn';
import { type Printout, writePDF } from './writePDF';

/** Makes documents of form files: what a person prints and files away, and what goes to the tax office. */
export function printing(): Hono {
  return new Hono()
    .post('/pdf', async (c) => {
      const fields = await readFields(c);
      const text = readEncoded(fields.file);
      const isOn = (name: string) => fields[name] === 'true' || fields[name] === '1';
      const options = { zeros: isOn('printZeros'), withoutStandingPurpose: isOn('pustycelstaly') };
      const printouts = fields.inputType === 'exml' ? [printDeclaration(text)] : printDocument(text, options);
      const style = { footer: fields.footerText ?? '', bold: isOn('printBold'), uppercase: isOn('printUppercase') };
      return c.body(new Uint8Array(await writePDF(printouts, style)), 200, { 'Content-Type': 'application/pdf' });
    })
    .post('/edekxml', async (c) => {
      const declaration = writeDeclaration(await readSent(c));
      return c.body(declaration, 200, { 'Content-Type': 'application/xml; charset=utf-8' });
    })
    .post('/edekjson', async (c) => {
      const dane = await readSent(c);
      return c.json({ xml: base64encode(writeDeclaration(dane)), settings: sendingSettings(dane) });
    });
}

/** The return first, then what belongs to it: the receipt once it has come. */
function printDocument(text: string, options: PrintOptions): Printout[] {
  const { extraData, forms } = readForm(text);
  // The return's own form holds no more than the return.
  const others = extraData ? forms.slice(1) : forms;
  if (!extraData && !others.length) throw refuse('Formularz jest pusty');
  return [...(extraData ? [printReturn(extraData, options)] : []), ...others.map(printForm)];
}

/** The return that is to be sent. */
async function readSent(c: Context): Promise<DaneKreatora> {
  const { file = '' } = await readFields(c);
  const { extraData } = readForm(file);
  if (!extraData) throw refuse('Tego formularza nie można wysłać jako e-Deklaracji');
  return extraData;
}
