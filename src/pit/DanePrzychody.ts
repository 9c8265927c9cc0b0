import { BindableObject } from '#data/BindableObject';
import { ObjectUtil } from '#util/ObjectUtil';
import { UIDUtil } from '#util/UIDUtil';
import type { IncomeByPage } from './income/byPage';
import { incomeMembers } from './income/members';
import { LEFT_UNTAXED, OF_BUSINESS, OF_PARTNERSHIP } from './income/revenue';
import { incomeKind } from './incomeKinds';
import { wiekRowne0 } from './rounding';

/** Members that a merge takes even where the received entry lacks them. */
const ALWAYS_MERGED = [
  'kosztPITZG',
  'przychPITZG',
  'pitzg_pit39_amortyzacja',
  'pitzg_pit39_koszt',
  'pitzg_pit39_przychod',
  'kosztPIT8C_F',
  'przychPIT8C_F',
  'przychPrawaAutor',
  'przychDzialOsobista',
  'przychDzialGosp',
  'przychInneZrodla',
  'przychNajem',
  'przychStosPracy',
];

export interface DanePrzychody extends ReturnType<typeof incomeMembers>, IncomeByPage {}

/** One source of income of one person: a PIT-11, a business, a rent. Its kind `typ` tells which members count. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor sets the members of the interface
export class DanePrzychody extends BindableObject {
  static readonly TYP_PIT_11 = 'DPit11';
  static readonly TYP_PIT_11A_40A = 'DRentyIEmerytury';
  static readonly TYP_PIT_DPit8C = 'DPit8C';
  static readonly TYP_PIT_DNajem = 'DNajem';
  static readonly TYP_PIT_WszystkieZaliczkiPIT36 = 'DWszystkieZaliczki';
  static readonly TYP_PIT_DNajemPIT28 = 'DNajemPIT28';
  static readonly TYP_PIT_DZagraniczne36 = 'DZagranicznePIT36';
  static readonly TYP_PIT_DZagraniczne38 = 'DZagranicznePIT38';
  static readonly TYP_PIT_DMaloletni = 'DMaloletni';
  static readonly TYP_PIT_PrzychodyArt45ust3c = 'PrzychodyArt45ust3c';
  static readonly DUbezpieczenieSpolZdr = 'DUbezpieczenieSpolZdr';
  static readonly DKryptowalutyPIT38 = 'DKryptowalutyPIT38';

  id = UIDUtil.createUID2();
  typ: string;

  constructor(
    typ?: string | null,
    /** Name of the payer or business. */
    public nazwa = '',
    /** Kind of activity or production. */
    public rodzaj_dzialalnosci = '',
  ) {
    super();
    this._xmlType = 'com.kavel.data.zelvo.DanePrzychody';
    this._deserializeTypes.rolRozmiar = 'int';
    this._serializeProps.push('przychPIT8C_F', 'pitzg_dochod_pit39', 'przychPITZG', 'kosztPITZG');
    this._serializeXMLOmit.push('daneOCR', 'num', 'errorFields', 'warningFields');
    this.typ = typ || DanePrzychody.TYP_PIT_11;
    incomeMembers(this);
  }

  get NIP(): string {
    return this.nip;
  }

  set NIP(value: string) {
    this.nip = value;
  }

  get REGON(): string {
    return this.regon;
  }

  set REGON(value: string) {
    this.regon = value;
  }

  /** Capital revenue; older foreign entries hold only the income, which then becomes the revenue. */
  get przychPIT8C_F(): number {
    const isOld = this.typ === DanePrzychody.TYP_PIT_DZagraniczne38 && !this._przychPIT8C_F && !this.kosztPIT8C_F;
    if (isOld && this.pitzg_dochod_pit38) this._przychPIT8C_F = this.pitzg_dochod_pit38;
    return this._przychPIT8C_F;
  }

  set przychPIT8C_F(value: number) {
    this._przychPIT8C_F = value;
  }

  /** Foreign revenue of older entries; it moves to the member that holds such revenue now. */
  get przychPITZG(): number {
    if (this._przychPITZG && this.typ === DanePrzychody.TYP_PIT_DZagraniczne36) {
      this.przychStosPracy = this._przychPITZG;
      this._przychPITZG = 0;
    } else if (this._przychPITZG && this.typ === DanePrzychody.TYP_PIT_DZagraniczne38) {
      this._przychPIT8C_F = this._przychPITZG;
      this._przychPITZG = 0;
    }
    return this._przychPITZG;
  }

  set przychPITZG(value: number) {
    this._przychPITZG = value;
  }

  /** Foreign costs of older entries; they move like the revenue. */
  get kosztPITZG(): number {
    if (this._kosztPITZG && this.typ === DanePrzychody.TYP_PIT_DZagraniczne36) {
      this.kosztStosPracy = this._kosztPITZG;
      this._kosztPITZG = 0;
    } else if (this._kosztPITZG && this.typ === DanePrzychody.TYP_PIT_DZagraniczne38) {
      this.kosztPIT8C_F = this._kosztPITZG;
      this._kosztPITZG = 0;
    }
    return this._kosztPITZG;
  }

  set kosztPITZG(value: number) {
    this._kosztPITZG = value;
  }

  /** Income of the foreign sale of real estate. */
  get pitzg_dochod_pit39(): number {
    return wiekRowne0(this.pitzg_pit39_przychod - this.pitzg_pit39_koszt + this.pitzg_pit39_amortyzacja);
  }

  set pitzg_dochod_pit39(_value: number) {}

  /** Lump-sum revenue of a business, without art. 17. */
  get przychodyPIT28Dzialanosc(): number {
    return ObjectUtil.summary(this, ...OF_BUSINESS);
  }

  /** Lump-sum revenue of rent. */
  get przychodyPIT28Najem(): number {
    return ObjectUtil.summary(this, 'najem_85');
  }

  /** Lump-sum revenue of a partnership, without art. 17. */
  get przychodyPIT28Spolka(): number {
    return ObjectUtil.summary(this, ...OF_PARTNERSHIP);
  }

  /** Exempt revenue that counts towards the common yearly limit. */
  get sumLimit85528(): number {
    return [...LEFT_UNTAXED, 'przychDzialGospLimit' as const].reduce((sum, member) => sum + wiekRowne0(this[member]), 0);
  }

  /** The title of the kind, and unless `short` the name or the activity behind it. */
  getTitle(short = false): string {
    const name = short ? '' : this.nazwa || this.rodzaj_dzialalnosci;
    return (incomeKind(this.typ)?.title ?? '') + (name ? ` - ${name}` : '');
  }

  /** A read form holds members to be checked. */
  hasWarnings(): boolean {
    return Object.keys(this.warningFields ?? {}).length > 0;
  }

  /** A read form holds members that could not be read. */
  hasErrors(): boolean {
    return Object.keys(this.errorFields ?? {}).length > 0;
  }

  /** Sets the named members to 0 where they hold no number. */
  zerujPola(...names: string[]): void {
    for (const name of names) if (Number.isNaN(Number((this as any)[name]))) (this as any)[name] = 0;
  }

  /** Takes over an entry of the server or of a saved return. */
  override deserializeFromServer(source: any): void {
    super.deserializeFromServer(source, ALWAYS_MERGED);
  }
}
