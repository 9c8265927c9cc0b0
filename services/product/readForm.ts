import { BriskoDataTypes } from '#model/BriskoDataTypes';
import { DBForm } from '#model/DBForm';
import { FormFields } from '#model/FormFields';
import { readFormFile } from '#model/formFile';
import { isComputed } from './forms';
import { checkReturn, compute, refuse } from './readReturn';

BriskoDataTypes.init();

/** The documents of a form file; one without any is refused. */
export function readForms(text: string): [DBForm, ...DBForm[]] {
  const [first, ...others] = listOf(read(text).Profiles)
    .flatMap((profile) => listOf(profile?.FormsList))
    .filter((entry) => entry instanceof DBForm);
  if (!first) throw refuse('Plik nie zawiera formularza.');
  return [first, ...others];
}

/** The first document of a form file, ready to be printed or sent: a return that was not computed yet is computed. */
export function readForm(text: string): DBForm {
  const [form] = readForms(text);
  form.forms = listOf(form.forms).filter((values) => values instanceof FormFields);
  if (form.extraData) {
    form.extraData = checkReturn(form.extraData);
    if (!isComputed(form.extraData)) compute(form.extraData);
  }
  return form;
}

function read(text: string): { Profiles: unknown } {
  try {
    return readFormFile(text);
  } catch {
    throw refuse('Plik jest uszkodzony albo nie jest poprawnym XML.');
  }
}

/** What outside data have in place of a list counts as an empty one. */
function listOf(value: unknown): any[] {
  return Array.isArray(value) ? value : [];
}
