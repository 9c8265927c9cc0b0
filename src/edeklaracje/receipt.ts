import { CommonCollections } from '#data/CommonCollections';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { NIP_PESEL, odczytajStatus } from './gatewayMessages';

/** The fields of the receipt's form and the elements that they come from. */
const ELEMENTS = {
  upo_podmiot: 'NazwaPodmiotuPrzyjmujacego',
  upo_skrot: 'SkrotDokumentu',
  upo_skrotOtrzymany: 'SkrotZlozonejStruktury',
  upo_struktura: 'NazwaStrukturyLogicznej',
  upo_data: 'DataWplyniecia',
  upo_stempel: 'StempelCzasu',
};

const IDENTIFIERS = ['NIP1', 'PESEL1', 'NIP2', 'PESEL2'];

/** Whether a receipt can be that of a declaration: as far as it names form and taxpayer, they are the same. */
export function isReceiptOf(declaration: string, answer: string): boolean {
  const formOf = (text: string) => /[A-Z]+-\w+\s*\(\d+\)/.exec(text)?.[0].replace(/\s/g, '');
  const named = formOf(odczytajStatus(ELEMENTS.upo_struktura, answer));
  const persons = IDENTIFIERS.map((name) => odczytajStatus(name, answer)).filter(Boolean);
  return (!named || named === formOf(declaration)) && (!persons.length || persons.some((person) => declaration.includes(person)));
}

/** Keeps the official receipt with a form, in place of an earlier one; false when the answer holds none. */
export function addReceipt(form: DBForm, refId: string, answer: string): boolean {
  const read = (name: string) => odczytajStatus(name, answer);
  if (!refId || !read(ELEMENTS.upo_stempel)) return false;
  const { EDEKLARACJE_UPO_ID } = DBFormDef;
  const receipt = form.getSubformByType(EDEKLARACJE_UPO_ID) ?? form.createSubform(EDEKLARACJE_UPO_ID);
  const { title } = form;
  form.addSubform(receipt);
  // The person knows the return by its name.
  form.title = title;
  Object.assign(receipt, {
    upo_id: refId,
    ...Object.fromEntries(Object.entries(ELEMENTS).map(([field, element]) => [field, read(element)])),
    upo_dataWystawienia: read('xades:SigningTime') || read('etsi:SigningTime'),
    upo_nip1: NIP_PESEL(1, answer),
    upo_nip2: NIP_PESEL(2, answer),
  });
  if (form.meta_header.edekl) form.meta_header.edekl.dateFiled = read(ELEMENTS.upo_data);
  const office = CommonCollections.instance.defUrzedySkarbowe.getItemById(read('KodUrzedu'));
  if (office) Object.assign(receipt, { upo_us: office.title });
  for (const subform of form.forms) if (subform !== receipt) Object.assign(subform, { temp_upo_id: refId });
  return true;
}
