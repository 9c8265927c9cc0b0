import { ValidationUtil } from '#checks/ValidationUtil';
import { BindableObject } from '#data/BindableObject';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { ObjectUtil } from '#util/ObjectUtil';
import { UIDUtil } from '#util/UIDUtil';
import { KreatorUtil } from './KreatorUtil';
import { unset } from './unset';

/** The child studies, or has an allowance for which no age counts. Any other child gives the relief until it is of age. */
const [STUDIES, HAS_ALLOWANCE] = [1, 3];
const LAST_AGES: Record<number, number> = { [STUDIES]: 25, [HAS_ALLOWANCE]: Number.POSITIVE_INFINITY };
const OF_AGE = 18;

/** A child of the child relief, with the months in which each parent takes it and the amounts. */
export class DaneDziecko extends BindableObject {
  static readonly TYPE = 'com.kavel.data.zelvo.DaneDziecko';
  /** Ends of the members that stand for a month. */
  static readonly MONTHS = ['01', '02', '03', '04', '05', '06', '07', '08', '09', '10', '11', '12'] as const;

  typ = 'DDziecko';
  id = UIDUtil.createUID2();
  pierwsze_imie = unset.text;
  nazwisko = unset.text;
  PESEL = unset.text;
  _data_urodzenia: string | null = null;
  /** 0 not stated, 1 at school, 2 not at school, 3 receives a care allowance or social pension, 4 earned above the limit. */
  dziecko_uczy_sie = 0;
  podatnik_caly_rok = false;
  podatnik_01 = unset.flag;
  podatnik_02 = unset.flag;
  podatnik_03 = unset.flag;
  podatnik_04 = unset.flag;
  podatnik_05 = unset.flag;
  podatnik_06 = unset.flag;
  podatnik_07 = unset.flag;
  podatnik_08 = unset.flag;
  podatnik_09 = unset.flag;
  podatnik_10 = unset.flag;
  podatnik_11 = unset.flag;
  podatnik_12 = unset.flag;
  malzonek_caly_rok = false;
  malzonek_01 = unset.flag;
  malzonek_02 = unset.flag;
  malzonek_03 = unset.flag;
  malzonek_04 = unset.flag;
  malzonek_05 = unset.flag;
  malzonek_06 = unset.flag;
  malzonek_07 = unset.flag;
  malzonek_08 = unset.flag;
  malzonek_09 = unset.flag;
  malzonek_10 = unset.flag;
  malzonek_11 = unset.flag;
  malzonek_12 = unset.flag;
  podatnik_kwota = unset.number;
  malzonek_kwota = unset.number;
  /** The amount is entered by hand and not computed. */
  reczniePodatnik = false;
  recznieMalzonek = false;
  ulga4PlusPodatnik = true;
  ulga4PlusMalzonek = true;
  /** The person is the child's legal guardian. */
  opiekunPrawnyPodatnik = unset.flag;
  opiekunPrawnyMalzonek = unset.flag;
  twojEpit = false;
  /** The order in which children were added decides their rank. */
  dataDod = now();
  _posiadaPESEL = unset.flag;
  /** Added, but its page was not confirmed yet. */
  _temporary = false;

  constructor() {
    super();
    this._xmlType = DaneDziecko.TYPE;
    this._deserializeTypes.dataDod = 'Date';
    this._deserializeOmit.push('posiadaPESEL');
    this._serializeProps.push('data_urodzenia');
  }

  /** First name and surname, or the PESEL where one of them is missing. */
  get nazwa(): string | undefined {
    return this.pierwsze_imie && this.nazwisko ? `${this.pierwsze_imie} ${this.nazwisko}` : this.PESEL;
  }

  set nazwa(_value: string | undefined) {}

  /** Date of birth as "YYYY-MM-DD". */
  get data_urodzenia(): string | null {
    return this._data_urodzenia;
  }

  set data_urodzenia(value: string | Date | null) {
    this._data_urodzenia = DataFormatter.toDatabaseDate(value);
  }

  /** Date of birth as people read it; without one it is first taken from the PESEL. */
  get _data_urodzenia_format(): string {
    if (!this.data_urodzenia && ValidationUtil.isValidPESEL(this.PESEL)) {
      this.data_urodzenia = DataFormatter.dateFromPESEL(this.PESEL);
    }
    return DataFormatter.formatDateBirth(this.data_urodzenia);
  }

  get _validDataUrodzenia(): boolean {
    return ValidationUtil.isValidDate(this.data_urodzenia);
  }

  get posiadaPESEL(): boolean | undefined {
    return this._posiadaPESEL;
  }

  set posiadaPESEL(value: boolean | undefined) {
    this._posiadaPESEL = value;
  }

  /** The relief of both persons for this child. */
  get _suma_odliczenia(): number {
    return ObjectUtil.summary(this, 'podatnik_kwota', 'malzonek_kwota');
  }

  get _suma_odliczenia_format(): string {
    return DataFormatter.formatCurrencyNumber(this._suma_odliczenia);
  }

  get _podatnik_kwota_format(): string {
    return DataFormatter.formatCurrencyNumber(this.podatnik_kwota);
  }

  get _malzonek_kwota_format(): string {
    return DataFormatter.formatCurrencyNumber(this.malzonek_kwota);
  }

  /** The age that the child reaches in the tax year, 0 without a date of birth. */
  _wiekDziecka(year: string): number {
    const birthDate = this._data_urodzenia_format;
    return birthDate ? KreatorUtil.wiekDziecka(birthDate, year) : 0;
  }

  /** The first and the last month of the tax year in which the child gives the relief by its age; nothing where none does. */
  _miesiaceUlgi(year: string): readonly [first: number, last: number] | undefined {
    const [, birthMonth, birthYear] = this._data_urodzenia_format.split('-').map(Number);
    const lastYear = birthYear + (LAST_AGES[this.dziecko_uczy_sie] ?? OF_AGE);
    if (!birthYear || birthYear > Number(year) || lastYear < Number(year)) return;
    return [birthYear === Number(year) ? birthMonth : 1, lastYear === Number(year) ? birthMonth : 12];
  }

  /** Whether the child can give the relief in the tax year, by age and situation. */
  mozliweOdliczenieDorosleDziecko(year: string): boolean {
    const age = this._wiekDziecka(year);
    const situation = this.dziecko_uczy_sie;
    // Of age within the year: the relief ends with the birthday, so it cannot hold for the whole year.
    const wholeYear = (this.podatnik_caly_rok || this.malzonek_caly_rok) && this._data_urodzenia_format.slice(3, 5) !== '12';
    if (age < 0 || (age >= 18 && !situation)) return false;
    if (age > 18 && (situation === 2 || situation === 4)) return false;
    if (age > 25 && situation === 1) return false;
    if (age === 25 && situation !== 3 && wholeYear) return false;
    return !(age === 18 && situation !== 3 && situation !== 1 && wholeYear);
  }

  /** Leaves the relief to the taxpayer. */
  zerujMalzonka(): void {
    for (const month of DaneDziecko.MONTHS) this[`malzonek_${month}`] = undefined;
    this.malzonek_caly_rok = false;
    this.recznieMalzonek = false;
    this.malzonek_kwota = undefined;
  }

  /** Lets the spouse's part be entered by hand. */
  dodajMalzonka(): void {
    for (const month of DaneDziecko.MONTHS) this[`malzonek_${month}`] = false;
    this.malzonek_caly_rok = false;
    this.recznieMalzonek = true;
    this.malzonek_kwota = 0;
  }

  /** Takes over a child of the server; a date of birth that is known here stays. */
  override deserializeFromServer(source: any): void {
    super.deserializeFromServer(source, this.data_urodzenia ? null : ['data_urodzenia']);
  }
}
