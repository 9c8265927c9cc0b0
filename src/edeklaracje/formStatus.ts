import { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { FormSaveOperation } from '#documents/FormSaveOperation';
import type { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { sendZelvoStatistics } from './sendZelvoStatistics';

const { getStatusType, STATUS_PENDING, STATUS_SUCCESS } = EdeklaracjeStatuses;

/** Shows the state of an exchange in the header of its form; one that is being processed or was accepted is locked. */
export function updateSettings(record: EdeklaracjeHistoryRecord, { form }: Pick<EdeklaracjeSettings, 'form'>): void {
  const { meta_header } = form!;
  const { dateReceive, dateSend, id, status, statusOpis, test } = record;
  // A question for the receipt does not change the day on which the declaration was sent.
  const sent = (dateReceive && meta_header.edekl?.dateSend) || dateSend;
  const isLocked = [STATUS_PENDING, STATUS_SUCCESS].includes(getStatusType(status));
  const known = { id, status, statusOpis, test, dateReceive, dateSend: sent };
  meta_header.edekl = Object.assign(new EdeklaracjaStatus(), known);
  meta_header.noneditable = isLocked;
  meta_header.nonremovable = isLocked && !test;
}

/** Stores the form with its new state, and nobody is asked. */
export async function updateForm({ form, signMethod }: Pick<EdeklaracjeSettings, 'form' | 'signMethod'>): Promise<void> {
  try {
    sendZelvoStatistics(form!, signMethod);
  } catch (error) {
    // What is counted must not keep the state from being stored.
    console.error('updateForm', error);
  }
  form!.unsaved = true;
  await new FormSaveOperation(form!, { isNews: true, showMessage: false }).asyncExecute();
  form!.notifyChange('meta_header');
}
