import { DataService } from '#data/DataService';
import { StoredValue } from '#data/StoredValue';
import { DBForm } from '#model/DBForm';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { now } from '#util/clock';
import { LocalStorageProxy } from '#util/LocalStorageProxy';

/** A delivery of which the stored document does not tell yet. */
export interface OpenDelivery {
  formId: string;
  profileId: string | null;
  /** The data service that holds the document. */
  service: string;
  /** Who was logged in when it was sent. */
  account: string | null;
  test: boolean;
  date: string;
  /** The identifier of the message, and the digest of the declaration in it. */
  message: string;
  digest: string;
  /** The gateway's reference, once the answer is there. */
  refId?: string;
  /** The person has been told that it may have arrived. */
  isTold?: boolean;
}

/** Beginning like a copy of a document, the notes stay out of problem reports. */
const KEY = 'formDelivery.';
const REFUSALS = 'formRefusals.';
const FILED = 'formFiled.';

/**
 * Notes on deliveries, written before a declaration leaves and again with the first sign of its reference: whenever the page
 * is left, the next start knows what has gone out.
 */
export class OpenDeliveries {
  static find({ id }: Pick<DBForm, 'id'>): OpenDelivery | null {
    return JSON.parse(SettingsModel.getTempProperty(KEY + id));
  }

  static all(): OpenDelivery[] {
    const prefix = `temp.${KEY}`;
    const keys = LocalStorageProxy.getKeys().filter((key) => key.startsWith(prefix));
    return keys.map((key) => OpenDeliveries.find({ id: key.slice(prefix.length) })!);
  }

  /** Whether the gateway has something of which no stored document tells. */
  static areFiled(): boolean {
    return OpenDeliveries.all().some(({ refId }) => refId);
  }

  static open(form: DBForm, about: Pick<OpenDelivery, 'test' | 'message' | 'digest'>): OpenDelivery {
    const delivery = { ...placeOf(form), date: now().toISOString(), ...about };
    OpenDeliveries.keep(delivery);
    return delivery;
  }

  static keep(delivery: OpenDelivery): void {
    SettingsModel.setTempProperty(KEY + delivery.formId, JSON.stringify(delivery));
  }

  /** A document that has moved, and has another id since, takes its delivery along. */
  static follow(id: string, form: DBForm): void {
    const delivery = OpenDeliveries.find({ id });
    if (!delivery) return;
    OpenDeliveries.keep({ ...delivery, ...placeOf(form) });
    const filed = SettingsModel.getTempProperty(FILED + id);
    if (filed) SettingsModel.setTempProperty(FILED + form.id, filed);
    OpenDeliveries.close(delivery);
  }

  /** Keeps what was filed until the drive has it: no browser keeps documents of a shared drive. */
  static keepFiled(form: DBForm): void {
    SettingsModel.setTempProperty(FILED + form.id, StoredValue.write(form));
  }

  static readFiled({ formId, profileId, service }: OpenDelivery): DBForm | null {
    const value = SettingsModel.getTempProperty(FILED + formId);
    if (!value) return null;
    const form = Object.assign(new DBForm(), { id: formId });
    StoredValue.readData(value, form);
    return Object.assign(form, { profile_id: profileId, _serviceType: service });
  }

  /** How often a message about the form was refused. */
  static countRefusals({ id }: Pick<DBForm, 'id'>): number {
    return Number(SettingsModel.getTempProperty(REFUSALS + id));
  }

  static noteRefusal(form: Pick<DBForm, 'id'>): void {
    SettingsModel.setTempProperty(REFUSALS + form.id, OpenDeliveries.countRefusals(form) + 1);
  }

  static close({ formId }: OpenDelivery): void {
    for (const key of [KEY, FILED]) SettingsModel.removeTempProperty(key + formId);
  }
}

/** Where the document of a delivery lies, and who works there. */
function placeOf(form: DBForm) {
  const service = DataService.getItemService(form)!.getKey();
  const profileId = form.profile_id ?? DataService.getCurrentProfileID();
  return { formId: form.id, profileId, service, account: KavelDriveStatus.account };
}
