import type { DBForm } from './DBForm';
import { nameCorrection } from './documentTexts';
import type { FormFields } from './FormFields';
import { LoadFormDefinitionOperation } from './LoadFormDefinitionOperation';

/** Where one of the forms of a document tells whether it is a correction: 2 for one, else 1. */
export interface Purpose {
  fields: FormFields;
  id: string;
}

/** Some forms leave that to the form that they go with, some know no corrections. */
export async function findPurposes(form: DBForm): Promise<Purpose[]> {
  const found = form.forms.map(async (fields, index) => {
    const formDef = form.getFormDef(index)!.clone();
    await new LoadFormDefinitionOperation(formDef).asyncExecute();
    const field = formDef.formData?.fields.source.find(({ edek_value }) => edek_value === 'CelZlozenia');
    return field ? [{ fields, id: field.id }] : [];
  });
  return (await Promise.all(found)).flat();
}

/** Has a document say whether it is a correction, also by its title. */
export async function tellPurpose(form: DBForm, isCorrection: boolean): Promise<void> {
  const CelZlozenia = isCorrection ? '2' : '1';
  const purposes = await findPurposes(form);
  for (const { fields, id } of purposes) {
    fields.setValue(id, CelZlozenia);
    form.meta_header.edeklHeader = { CelZlozenia };
  }
  if (isCorrection && purposes.length) nameCorrection(form);
}
