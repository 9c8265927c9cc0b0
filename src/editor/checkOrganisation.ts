import type { FormFieldDef } from '#fields/FormFieldDef';
import { ZelvoService } from '#model/ZelvoService';
import type { OpenForm } from './fieldHandlers';

/** What a field holds that names the organisation which gets a part of the tax. */
const ORGANISATION = 'krsOPP';

/** Has the organisation looked up that a field names. One that there is not stays an error of the field. */
export async function checkOrganisation({ formData, formFields }: OpenForm, def: FormFieldDef): Promise<void> {
  const krs = formFields.getValue(def.id, false);
  if (def.field !== ORGANISATION || !krs || def.validator?.(krs, def).length) return;
  // Without an answer nothing is known of it.
  const { msg, status } = await ZelvoService.zelvoCheckOPP(krs).catch(() => ({ msg: '', status: 0 }));
  if (!status) return;
  const { validator } = def;
  def.validator = (value, rules) => (value === krs ? [msg] : (validator?.(value, rules) ?? []));
  def.validate(formFields.getValue(def.id, false), formFields, formData, true);
}
