import { ValidationUtil } from '#checks/ValidationUtil';
import { BindableObject } from '#data/BindableObject';
import { features } from '#settings/features';
import { base64encode } from '#util/conversions';
import { MD5Util } from '#util/MD5Util';

/** How a person proves to the state who asks for the prepared return. */
export class TwojEpitInput extends BindableObject {
  /** Ways of authorisation; 0 stands for a person who takes no part. */
  static readonly AUTH_TYPE_KWOTY = 1;
  static readonly AUTH_TYPE_PROFIL_ZAUFANY = 2;
  static readonly AUTH_TYPE_MOBYWATEL = 3;
  static readonly AUTORYZACJA_POPRZ_ROK = 4;

  typAutoryzacji: number = TwojEpitInput.AUTH_TYPE_KWOTY;
  PESEL = '';
  NIP = '';
  /** As "DD.MM.YYYY". */
  dataUrodzenia = '';
  /** Income, and overpayment or payment, of the previous year's return. */
  kwotaPoprzedniRok = 0;
  kwotaNadplatyZaplaty = 0;
  /** One income of the settled year: that of the form whose flag is set. */
  kwotaAktualnyRok = 0;
  pit11_active = false;
  pit11 = 0;
  pit40a11a_active = false;
  pit40a11a = 0;
  pit8c_active = false;
  pit8c = 0;
  pitr_active = false;
  pitr = 0;
  /** Set by the import before it sends the record. */
  declare czyPESEL?: number;
  declare NIPPESEL?: string;

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.zelvo.TwojEpitInput';
  }

  getNIPPESEL(): string {
    return ValidationUtil.isValidPESEL(this.PESEL) ? this.PESEL : this.NIP;
  }

  hasActivePrzychod(): boolean {
    return this.pit11_active || this.pit40a11a_active || this.pit8c_active || this.pitr_active;
  }

  getKwotaAktualnyRok(): number {
    if (this.pit11_active) return this.pit11;
    if (this.pit40a11a_active) return this.pit40a11a;
    if (this.pit8c_active) return this.pit8c;
    return this.pitr_active ? this.pitr : 0;
  }

  /** Shows the server that the request comes from the application. */
  getInputToken(): string {
    return digest(this.getNIPPESEL(), features.keys.preparedReturn, this.dataUrodzenia);
  }

  /** Marks one set of authorisation data, so that rejected data are not sent again. */
  getDataToken(): string {
    const amounts = [this.kwotaPoprzedniRok, this.kwotaAktualnyRok, this.kwotaNadplatyZaplaty];
    return digest(this.getNIPPESEL(), this.dataUrodzenia, ...amounts);
  }
}

function digest(...parts: (string | number)[]): string {
  return MD5Util.getMD5(base64encode(parts.join('')))!;
}
