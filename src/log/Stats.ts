/*
 * Builds one flat record for each event and hands it to the phone's analytics plugin or to the
 * page's data layer. Common parameters live in one shared object that is refreshed for every event
 * and copied into the record. Nothing is queued: without a receiver the event is only noted in the
 * log. Stats.init replaces the shared object, so parameters added earlier are lost.
 */
import { Config } from '#settings/Config';
import { host } from '#settings/host';
import { SettingsModel } from '#settings/SettingsModel';
import { Version } from '#settings/Version';
import { mask } from '#util/mask';
import { shell } from '#util/shell';
import { deviceType } from './deviceType';
import { GTMEvents } from './GTMEvents';

/** The longest name that the statistics take. */
const MAX_NAME_LENGTH = 38;

/** Records what users do as named events with a few parameters. */
export class Stats {
  static APP_NAME = '';
  static APP_VERSION = '';
  static DATA_SOURCE = '';
  /**
   * While this is null, records get no user_id from it.
   */
  static GET_USER_ID: (() => string) | null = null;
  /** Parameters of every event; what is once set stays. */
  static so: Record<string, unknown> = { currency: 'PLN' };
  /**
   * Lets InitAppStatsOperation run again without a second init, which would drop the parameters
   * added since.
   */
  static initialized = false;

  /** Off while forms are tested automatically and in the build for the Huawei store. */
  static get ACTIVE(): boolean {
    return !Config.IS_TESTING && !Config.HUAWEI_APP_GALLERY;
  }

  static init(): void {
    Stats.so = { currency: 'PLN' };
    Stats.initialized = true;
  }

  static trackEvent(name: string, params: Record<string, unknown> | null = null): void {
    if (!Stats.ACTIVE) return;
    if (Config.DEBUG) console.log('Stats.trackEvent', name, params);
    // Later spreads win: empty defaults, then common parameters, then the event's own. An
    // action_name thus starts as '' and ends as the masked value passed in.
    Stats.trackGTMExternal({
      event: shorten(name, 'nazwa eventu'),
      ...Object.fromEntries(Object.values(GTMEvents).map((param) => [param, ''])),
      ...Stats.getGTMCommonParams(),
      ...Object.fromEntries(Object.entries(params ?? {}).map(([param, value]) => [shorten(param, 'nazwa'), clean(value)])),
    });
  }

  static trackActionEvent(name: string, actionName: string): void {
    Stats.trackEvent(name, { [GTMEvents.ACTION_NAME]: actionName });
  }

  static trackAppview(location: string): void {
    Stats.trackEvent('page_view', { [GTMEvents.PAGE_LOCATION]: location });
  }

  /** Adds a parameter to every later event. */
  static addParamToStatsObject(name: string, value: unknown): void {
    // Stays until init, unless getGTMCommonParams sets the same name and overwrites it. With
    // statistics off the value is not kept for later.
    if (Stats.ACTIVE) Stats.so[name] = value;
  }

  /** The parameters of every event as they are now. */
  static getGTMCommonParams(): Record<string, unknown> {
    // The shared object itself is changed and returned, so a caller that keeps or alters the
    // result works on the state of all later events.
    const { so } = Stats;
    so.device_type = deviceType();
    so.data_source = Config.NATIVE_SHELL ? 'mobile' : Config.WEBVIEW2 ? 'desktop' : 'online';
    so.app_name = Config.APP_NAME;
    so.app_version = Version.getVersion();
    // Becomes the text "null" when there is no partner.
    so.app_partner = String(Config.getPartner());
    so.user_business = SettingsModel.getProperty(SettingsModel.STATS_USER_BIZNES) === true;
    so.stat_api = '1';
    if (Config.APP_ENV !== 'PROD') so.traffic_type = 'dev';
    if (Config.DEBUG) so.debug_mode = true;
    if (Stats.GET_USER_ID) so.user_id = Stats.GET_USER_ID();
    if (Config.NATIVE_SHELL) so.device_uuid = shell().deviceId;
    return so;
  }

  /** Hands a finished record to the tag manager or to the phone. */
  static trackGTMExternal(record: Record<string, unknown>): void {
    // The native shell takes precedence: there the data layer is not used even if it exists.
    if (Config.NATIVE_SHELL) Stats.trackEventByFirebase(record);
    else if (host.dataLayer) host.dataLayer.push(record);
    else console.log('Stats.trackGTMExternal', 'no data layer');
  }

  static trackEventByFirebase(record: Record<string, unknown>): void {
    const { analytics } = shell();
    if (!analytics) {
      console.log('Stats.trackEventByFirebase', 'no analytics plugin');
      return;
    }
    // A plugin that throws here must not break the user action being recorded, so the failure goes
    // to the log only.
    try {
      if (Stats.GET_USER_ID) analytics.setUserId(Stats.GET_USER_ID());
      analytics.logEvent(String(record.event), record);
      if (Config.DEBUG) console.log('Login event sent successfully:', record.event);
    } catch (error) {
      console.error('Failed to send login event:', error);
    }
  }
}

function shorten(name: string, what: string): string {
  // Reports the name but lets the event go on. Two long names that share their first 38 characters
  // become the same name.
  if (name.length > MAX_NAME_LENGTH) console.error(`[DEBUG] GTMEvent - za długa ${what}: ${name}`);
  return name.slice(0, MAX_NAME_LENGTH);
}

function clean(value: unknown): unknown {
  // Undefined turns into null, while 0 and false pass unchanged.
  return typeof value === 'string' ? mask(value) : (value ?? null);
}
