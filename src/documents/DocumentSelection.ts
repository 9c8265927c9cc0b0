import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';

const { STATUS_ERROR, STATUS_NOT_SENT, STATUS_PENDING, STATUS_SIGNED, STATUS_SUCCESS } = EdeklaracjeStatuses;
const SENDABLE = [STATUS_NOT_SENT, STATUS_ERROR, STATUS_SIGNED];

/** What the entries of a menu need to know of the selected documents. */
export class DocumentSelection {
  readonly form: DBForm;
  readonly isOnDrive: boolean;
  readonly canSend: boolean;
  readonly sendLabel: string;
  /** The e-declaration can be saved as a file. */
  readonly hasEdekXML: boolean;
  /** A PDF comes with the official receipt. */
  private readonly _hasReceipt: boolean;

  constructor(
    readonly forms: DBForm[],
    readonly whiteSendIcon: boolean,
  ) {
    const [form] = forms;
    this.form = form;
    this.isOnDrive = DataService.currentServiceType === DataService.DB_DRIVE && form._serviceType !== DataService.DB_LOCAL;
    const online = forms.filter((one) => one.temp_send_internet);
    const statuses = online.map((one) => one.temp_edeklaracjaStatusType);
    const declarations = statuses.filter((status) => SENDABLE.includes(status)).length;
    const files = forms.filter(
      (one) =>
        (one.temp_send_jpk || one.getSendType() === DBFormDef.SEND_INTERNET_ESF) &&
        [...SENDABLE, STATUS_PENDING].includes(one.temp_edeklaracjaStatusType),
    ).length;
    // Declarations and audit files go different ways.
    this.canSend = declarations > 0 && (files === 0 || files === declarations);
    this.sendLabel = `Wyślij ${files ? (files > 1 ? 'pliki JPK' : 'plik JPK') : declarations > 1 ? 'e-Deklaracje' : 'e-Deklarację'}`;
    this._hasReceipt = statuses.includes(STATUS_SUCCESS);
    const isReceipt = /UP[OPD]: /.test(form.title ?? '');
    this.hasEdekXML = !isReceipt && online.some((one) => hasEdekXML(one.getSendType()));
  }

  /** The title of an entry that gives a PDF. */
  pdf(title: string): string {
    return this._hasReceipt ? `${title} z UPO` : title;
  }

  /** The return, when the wizard made it. */
  get dane(): DaneKreatora | null {
    return this.form.zelvoReturn;
  }
}

function hasEdekXML(sendType: string): boolean {
  return Config.isZelvo() ? sendType === DBFormDef.SEND_INTERNET_UNSIGNED : sendType !== DBFormDef.SEND_INTERNET_WAIT;
}
