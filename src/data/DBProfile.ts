import { Config } from '#settings/Config';
import { DBObject, type ItemShare } from './DBObject';
import type { DBPersonCompany } from './DBPersonCompany';
import { DriveProfileTypes } from './DriveProfileTypes';
import { UserManager } from './UserManager';

/** The title of the profile that is made when there is none, in both its forms. */
const DEFAULT_TITLES = ['domyślna', 'domyślny'];

/** The documents of one taxpayer for one tax year. */
export class DBProfile extends DBObject {
  static readonly TYPE = 'com.kavel.data.DBProfile';
  static readonly TITLE_MAX_CHARS = 255;

  /** The company or person that the profile stands for; company profiles of the drive carry it. */
  personCompanyProfile?: DBPersonCompany = undefined;
  /** The drive no longer lets the tax identifier change. */
  block_identifiers: any = undefined;
  year = Number(Config.AKTUALNY_ROK);
  profile_type: number = DriveProfileTypes.TYPE_NORMAL;
  /** `omitCheckNIP`: the tax numbers whose documents the user declined to move to another profile. */
  customData: { omitCheckNIP?: string[]; [member: string]: any } = {};
  /** The documents, when the profile travels in a form file. */
  FormsList: any[] = [];

  constructor() {
    super();
    this._xmlType = DBProfile.TYPE;
    this._deserializeTypes.year = 'int';
    this._serializeJSONOmit.push(
      'block_identifiers',
      'FormsList',
      'PersonCompanyList',
      'FilesList',
      'creator',
      'owner',
      'personCompanyProfile',
      'person_company_id',
    );
    this._serializeXMLOmit.push('autocomplete', 'person_company_id', 'personCompanyProfile');
    this._serializeMigrateFields = null;
  }

  override serialize(json = true, migrate = false): Record<string, any> {
    const out = super.serialize(json);
    if (this.personCompanyProfile) out.personCompanyProfile = this.personCompanyProfile.serialize(json, migrate);
    return out;
  }

  override get title(): string {
    return super.title;
  }

  override set title(value: string) {
    super.title = value === 'domyślna' && Config.isZelvo() ? 'domyślny' : value;
  }

  /** Whether two titles name the same profile. */
  static isEqualTitle(a: string, b: string): boolean {
    return a === b || (DEFAULT_TITLES.includes(a) && DEFAULT_TITLES.includes(b));
  }

  /** The shares of the profile itself, without the owner's and those of its documents. */
  override getOwnShares(): ItemShare[] {
    return this.getShares().filter((share) => share.active && !share.isOwner && share.profile_id === this.id && !share.item_id);
  }

  isOmittedProfileNIP(nip: string): boolean {
    return this.customData?.omitCheckNIP?.includes(nip) ?? false;
  }

  addOmittedProfileNIP(nip: string): void {
    this.customData ??= {};
    this.customData.omitCheckNIP ??= [];
    if (!this.customData.omitCheckNIP.includes(nip)) this.customData.omitCheckNIP.push(nip);
  }

  /** The mail address of whose profile it is, when that is somebody else than the signed-in user. */
  get temp_owner(): string | null {
    const mail = this.getShares().find(({ isOwner }) => isOwner)?.user_mail;
    return mail && mail !== UserManager.i?.user?.email ? mail : null;
  }

  /** The title with whose profile it is: most are called alike. */
  get temp_fullTitle(): string {
    return this.temp_owner ? `${this.title} (${this.temp_owner})` : this.title;
  }

  /** Own profiles stand first in lists. */
  get temp_place(): string {
    return `${this.temp_owner ? 1 : 0}${this.temp_searchTitle}`;
  }

  get temp_personCompanyNIP(): string | null {
    return this.personCompanyProfile?.NIP ?? null;
  }
}
