import { CommonCollections } from '#data/CommonCollections';
import { DBPartnerDef } from '#data/DBPartnerDef';
import type { DBUser } from '#data/DBUser';
import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Operation } from '#lib/Operation';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { SettingsModel } from '#settings/SettingsModel';
import { AsyncUtil } from '#util/AsyncUtil';
import { addressValue } from '#util/addressValue';
import { plainText } from '#util/plainText';
import { shell } from '#util/shell';

const MAX_CODE = 100;
const WAIT_FOR_BANNER = 10_000;
const WAIT_FOR_REFERRER = 3000;

/**
 * Start-up step: finds the partner that the visitor comes from, by the address, an earlier visit or the store that installed
 * the application.
 */
export class InitPartnerOperation extends Operation<void> {
  override async execute(): Promise<void> {
    console.log('InitPartnerOperation.execute');
    Config.PARTNER_CONFIG = null;
    const given = addressValue('partner');
    const known = given === null ? SettingsModel.getProperty(SettingsModel.PARTNER) : plainText(given).slice(0, MAX_CODE);
    const code = validCode((await readInstallReferrer()) || known);
    Config.PARTNER_CONFIG = await this.loadPartnerCollection(code);
    initPartnerAddon();
    offerStoreApp(code);
    AppDispatcher.addEventListener(AppEvent.APP_USER_GET, ({ target }) => updatePartner(target), InitPartnerOperation);
    this.applyResult();
  }

  /** The partner with this code; one that is not in the list has no more than its code. */
  async loadPartnerCollection(code: string): Promise<DBPartnerDef> {
    const partner = new DBPartnerDef();
    if (!code) return partner;
    const partners = CommonCollections.instance.defPartners;
    await new LoadCollectionOperation(partners).asyncExecute();
    return partners.getItemById(code) ?? Object.assign(partner, { id: code });
  }
}

/** A code holds a letter or a digit; anything else is none. */
function validCode(code: string | null): string {
  return code && /[a-z\d]/i.test(code) ? code : '';
}

/** The code with which the store started the installation on an Android phone. */
async function readInstallReferrer(): Promise<string | null> {
  if (!Config.isZelvo() || !Config.NATIVE_SHELL || !DeviceUtil.isAndroid() || Config.HUAWEI_APP_GALLERY) return null;
  try {
    const referrer = await Promise.race([shell().installReferrer(), AsyncUtil.asyncSetTimeout(WAIT_FOR_REFERRER)]);
    return new URLSearchParams(referrer ?? '').get('utm_source');
  } catch (error) {
    console.error('InitPartnerOperation', 'install referrer', error);
    return null;
  }
}

function initPartnerAddon(): void {
  const partner = Config.PARTNER_CONFIG!;
  const type = addressValue('pt');
  if (type) partner.type = type;
  else if (!partner.type) partner.type = SettingsModel.getProperty(SettingsModel.PARTNER_TYPE);
  keepPartner();
}

/** The next visit may come without a partner in its address. */
function keepPartner(): void {
  const { id, type } = Config.PARTNER_CONFIG!;
  SettingsModel.setProperty(SettingsModel.PARTNER_TYPE, type);
  SettingsModel.setProperty(SettingsModel.PARTNER, id);
}

/** An account that belongs to a partner brings him along, unless the address names one. */
function updatePartner(user: DBUser): void {
  const current = Config.PARTNER_CONFIG!;
  const code = validCode(user.partner ?? null);
  if (!addressValue('partner') && code) current.id = code;
  if (!addressValue('pt') && user.partner_type) current.type = user.partner_type;
  keepPartner();
}

/** On a phone's browser the application of its store is offered a little later, with the partner's code for the store. */
function offerStoreApp(code: string): void {
  if (!Config.isZelvo() || Config.NATIVE_SHELL || DeviceUtil.isDesktopOnline()) return;
  setTimeout(async () => (await import('./StoreBanner')).StoreBanner.show(code), WAIT_FOR_BANNER);
}
