import { BindableObject } from '#data/BindableObject';
import type { DBForm } from './DBForm';
import type { EdeklaracjeHistoryRecord } from './EdeklaracjeHistoryRecord';

/** What one sending, or one question for a receipt, needs to know. Made anew for each and never stored. */
export class EdeklaracjeSettings extends BindableObject {
  static readonly UBD_BRAK = 0;
  static readonly UBD_ZBIORCZE = 2;

  signKeySerial: string | null = null;
  /** Where the receipt is mailed to. */
  mail: string | null = null;
  /** Goes to the gateway's test address. */
  test: boolean;
  /** What authorises a declaration without a signature: the person and the income of the year before the last. */
  pierwszeImie?: string = undefined;
  nazwisko?: string = undefined;
  dataUrodzenia?: string = undefined;
  kwotaPoprzedniRok?: number = undefined;
  PESEL?: string = undefined;
  /** Wins over the PESEL. */
  NIP?: string = undefined;
  ubd = EdeklaracjeSettings.UBD_BRAK;
  daneAutoryzacyjneOK = true;
  sendXML?: boolean = undefined;
  form: DBForm | null;
  register: boolean | null = null;
  /** Through the maker's relay instead of straight to the gateway. */
  sendKavelGateway = true;
  /** The exchange whose receipt is asked for. */
  actualRecord: EdeklaracjeHistoryRecord | null;
  /** The declaration carries an electronic signature. */
  sendEpodpis = false;
  baZipFiles: unknown = null;

  // The server fills these in for other programs that take the record over.
  customSignName?: string = undefined;
  signKeyTitle?: string = undefined;
  aes?: unknown = undefined;
  dirSaveXML?: string = undefined;
  signButton?: unknown = undefined;
  showXML?: unknown = undefined;
  signExternalApp?: unknown = undefined;
  NIPMalzonek?: string = undefined;
  ubdWarning?: unknown = undefined;
  typ?: unknown = undefined;
  canSignUsingIncome?: unknown = undefined;
  pokazUBD?: unknown = undefined;
  zipFiles?: unknown = undefined;
  silentMode?: unknown = undefined;
  actualRecordTemp?: unknown = undefined;
  formsPrepared?: unknown = undefined;
  nazwa?: string = undefined;
  jpk?: unknown = undefined;
  jpk_sf?: unknown = undefined;
  jpk_sf_kas?: unknown = undefined;
  previousJPK_SF?: unknown = undefined;
  signedInKASStep?: unknown = undefined;
  signedInSettingsStep?: unknown = undefined;
  changedDataInSettingsStep?: unknown = undefined;
  pzsigning?: unknown = undefined;
  pzlogin?: unknown = undefined;
  pzpassword?: unknown = undefined;
  pzrecznie?: unknown = undefined;
  sendEnabled?: unknown = undefined;
  fromKASService?: unknown = undefined;

  /** 1 without an electronic signature, 2 with one; chosen in the signing dialog. */
  signMethod?: number;

  constructor(form: DBForm | null = null) {
    super();
    this._xmlType = 'com.kavel.edeklaracje.EdeklaracjeSettings';
    this.form = form;
    this.actualRecord = form?.edeklaracjeHistory?.at(-1) ?? null;
    this.test = this.actualRecord?.test ?? false;
  }

  /** Whether the data of a natural person can authorise the declaration. */
  isValidOsobaFizyczna(): boolean {
    return Boolean(this.pierwszeImie && this.daneAutoryzacyjneOK);
  }

  /** Takes the data for a new sending. */
  override deserializeFromServer(data: any, extraNames: readonly string[] | null = null): void {
    // That the last one was a test says nothing of this one, which would never be filed.
    this.test = false;
    super.deserializeFromServer(data, extraNames);
    if (this.kwotaPoprzedniRok === null) this.kwotaPoprzedniRok = undefined;
  }
}
