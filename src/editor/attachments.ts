import { ActionsTypes } from '#actions/ActionsTypes';
import { BriskoActions } from '#documents/BriskoActions';
import { BriskoStats } from '#log/BriskoStats';
import { GTMEvents } from '#log/GTMEvents';
import { StatEvents } from '#log/StatEvents';
import { BriskoCollections } from '#model/BriskoCollections';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import type { DBFormDefAttachment } from '#model/DBFormDefAttachment';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { DataFormatter } from '#util/DataFormatter';
import { format } from '#util/format';

/** Adds a form to a document, as many as one may hold of its kind. Those that only the program on the computer knows are added there. */
export function addAttachment(form: DBForm, slot: DBFormDefAttachment, index = -1): void {
  const { data, formId, label, max_attachments: most } = slot;
  if (!DBFormDef.isSupportedBriskoDBFormDefById(formId)) {
    const action = ActionsTypes.FORM_ADD_ATTACHMENT;
    BriskoActions.przejdzDoBriskoDesktop(action, 'downloadEdit', form, null, T.nieobslugiwanyZalacznik);
    return;
  }
  if (most > 0 && form.getSubforms(formId).length >= most) {
    const count = DataFormatter.getValidForm(most, DataFormatter.FORMAT_ATTACHMENTS, false);
    Dialogs.alert(`${format(T.maxAttachments, most, count)} ${label}`);
    return;
  }
  const subform = data ?? form.createSubform(formId);
  subform._initDefaultValues = true;
  form.addSubformAt(subform, index);
  const formDef = BriskoCollections.instance.defDruki.getItemById(formId);
  BriskoStats.trackFormDefEvent(StatEvents.FORM_EDITOR_NEW, formDef);
  BriskoStats.trackFormEvent(StatEvents.FORM_EDITOR_FORM_ATTACHMENT, form, { [GTMEvents.ACTION_NAME]: formDef?.symbol });
}

/** Takes an attachment out of a document once the user has confirmed it; the form itself stays. */
export async function removeAttachment(form: DBForm, index: number): Promise<void> {
  const subform = form.getSubformByIndex(index);
  if (index > 0 && subform && (await Dialogs.confirm(T.formUsunacZalacznik))) form.removeSubform(subform);
}
