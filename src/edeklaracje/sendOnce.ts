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

/** Runs the sending of a form, unless another window is sending the same form or has sent it. */
export function sendOnce(form: DBForm, send: () => Promise<void>): Promise<void> {
  return inOneWindow(`send.${form.id}`, async (isFree) => {
    if (!isFree) throw refusal(`Deklaracja ${form.title} jest właśnie wysyłana w innym oknie.`);
    const stored = await findStored(form, DataService.getItemService(form)!.getKey());
    if (stored && isSent(stored)) {
      throw refusal(
        `Deklaracja ${form.title} została już wysłana w innym oknie. Stan wysyłki znajdziesz na liście „Moje deklaracje”.`,
      );
    }
    await send();
  });
}

function isSent({ meta_header, temp_edeklaracjaStatusType }: DBForm): boolean {
  return [STATUS_PENDING, STATUS_SUCCESS].includes(temp_edeklaracjaStatusType) && !meta_header.edekl?.test;
}

function refusal(message: string): FaultVO {
  return new FaultVO(FaultVO.STATUS_NOT_ALLOWED, message);
}
