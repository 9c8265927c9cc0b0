import { DataService } from '#data/DataService';
import { FaultVO } from '#lib/FaultVO';
import type { DBForm } from '#model/DBForm';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { inOneWindow } from '#util/inOneWindow';

const { STATUS_PENDING, STATUS_SUCCESS } = EdeklaracjeStatuses;

/** The document as it is stored now, none when it is not. */
export function findStored(form: Pick<DBForm, 'id' | 'profile_id'>, service: string): Promise<DBForm | null> {
  const options = { profileId: form.profile_id };
  return DataService.getService(service)!
    .loadObjectById(DataService.TABLE_FORMS, form.id, options)
    .catch(() => null);
}

/** Takes a step that no other window may take while the form is being sent. */
export function inSending(formId: string, step: (isFree: boolean) => Promise<void>): Promise<void> {
  return inOneWindow(`send.${formId}`, step);
}

/** Runs the sending of a form, unless another window is sending the same form or has sent it. */
export function sendOnce(form: DBForm, send: () => Promise<void>): Promise<void> {
  return inSending(form.id, async (isFree) => {
    if (!isFree) throw refusal(`Deklaracja ${form.title} jest właśnie wysyłana w innym oknie.`);
    const stored = await findStored(form, DataService.getItemService(form)!.getKey());
    if (stored && isSent(stored)) throw sentAlready(form, ' w innym oknie');
    await send();
  });
}

function isSent({ meta_header, temp_edeklaracjaStatusType }: DBForm): boolean {
  return [STATUS_PENDING, STATUS_SUCCESS].includes(temp_edeklaracjaStatusType) && !meta_header.edekl?.test;
}

export function sentAlready({ title }: DBForm, where = ''): FaultVO {
  return refusal(`Deklaracja ${title} została już wysłana${where}. Stan wysyłki znajdziesz na liście „Moje deklaracje”.`);
}

function refusal(message: string): FaultVO {
  return new FaultVO(FaultVO.STATUS_NOT_ALLOWED, message);
}
