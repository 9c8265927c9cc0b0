import { DataService } from '#data/DataService';
import { LocalDataService } from '#data/LocalDataService';
import { ports as dataPorts } from '#data/ports';
import type { DBForm } from '#model/DBForm';
import { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import { ZelvoModel } from '#settings/ZelvoModel';
import { T } from '#texts/T';
import { format } from '#util/format';
import { updateForm, updateSettings } from './formStatus';
import { DELIVERED } from './gatewayMessages';
import { OpenDeliveries, type OpenDelivery } from './OpenDeliveries';
import { findStored, inSending } from './sendOnce';
import { tellThatUnanswered } from './unanswered';

/** Notes with a form that the gateway has taken its declaration in. */
export function addDelivery(form: DBForm, record: EdeklaracjeHistoryRecord, refId: string): void {
  Object.assign(record, { id: refId, status: DELIVERED, statusOpis: T.edeklPending });
  record.addLog(format(T.edeklOdczytanoId, refId));
  form.edeklaracjeHistory = [...(form.edeklaracjeHistory ?? []), record];
  (form.meta_header as any).userSent = ZelvoModel.getCurrentUserID();
  form.generatedEdekXML = null;
  updateSettings(record, { form });
}

/** Brings a stored form up to date with a delivery whose answer it missed. */
export async function settleDelivery(delivery: OpenDelivery): Promise<void> {
  const { date, formId, profileId, refId, service, test } = delivery;
  if (!DataService.getService(service)) return;
  // Documents that cannot be read yet are not gone.
  await dataPorts.documentTypes();
  const form = await findStored({ id: formId, profile_id: profileId }, service);
  if (!form) {
    // Where nothing is kept in the browser, the document comes from the drive, perhaps not at once.
    if (!LocalDataService._useMemCache) OpenDeliveries.close(delivery);
  } else if (refId) {
    if (!form.edeklaracjeHistory?.some(({ id }) => id === refId)) {
      const record = Object.assign(new EdeklaracjeHistoryRecord(), { test, dateSend: new Date(date) });
      addDelivery(form, record, refId);
      await updateForm({ form });
    }
    OpenDeliveries.close(delivery);
  } else if (!delivery.isTold) {
    tellThatUnanswered(delivery, form.title);
  }
}

/** The page was left in the middle of a sending: what came of it is stored, or the person is told that nobody knows. */
export async function settleDeliveries(): Promise<void> {
  for (const { formId } of OpenDeliveries.all()) {
    // What another window is sending right now has its answer still to come.
    const settling = inSending(formId, async (isFree) => {
      const delivery = isFree && OpenDeliveries.find({ id: formId });
      if (delivery) await settleDelivery(delivery);
    });
    await settling.catch((fault) => console.error('settleDeliveries', fault));
  }
}
