import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { SettingsModel } from '#settings/SettingsModel';
import { Version } from '#settings/Version';
import { addressValue } from '#util/addressValue';
import { safeParseInt } from '#util/conversions';

const TIME_LIMIT = 10_000;
const ADVERT_ADDRESSES = ['/twoj-epit', '/sprawdz-twoj-epit'];

/** The switches in the version file, each the lowest engine version that it holds for. */
export interface VersionFile {
  tep_win?: string;
  tep_srv?: string;
  tep_kwota?: string;
  tep_poprzkwota?: string;
  pfroff?: string;
  /** The newest phone applications in the stores, as "16.12.2". */
  android?: string;
  ios?: string;
}

/** Reads which services work today, and what the address asks for. Start-up goes on without the file. */
export class LoadVersionXmlOperation extends Operation<VersionFile | null> {
  override execute(): void {
    Config.DORVIK = addressValue('dorvik') === '1';
    Config.PITOP = addressValue('pitop') === '1';
    if (Config.TWOJEPIT_CHECKED) {
      this.applyResult(null);
      return;
    }
    Config.TWOJEPIT_CHECKED = true;
    Config.TWOJEPIT_TYPE = 1;
    Config.TWOJEPIT_ADVERT =
      addressValue('twojepit') === '1' || ADVERT_ADDRESSES.some((address) => location.href.includes(address));
    const noCache = Config.NATIVE_SHELL ? `?noCache=${Math.floor(Math.random() * 99_999)}` : '';
    const url = `${Config.SECURE_URL}/files/brisko/wersja.xml${noCache}`;
    const limit = setTimeout(() => this.onXmlLoadFail('time limit'), TIME_LIMIT);
    const ended = (action: (value: any) => void) => (value: any) => {
      clearTimeout(limit);
      action(value);
    };
    const { onXmlLoaded, onXmlLoadFail } = this;
    const options = { responseType: 'text', absoluteUrl: true, showFaultDialog: false, waitTitle: '' } as const;
    BaseService.load(url, options).then(ended(onXmlLoaded)).catch(ended(onXmlLoadFail));
  }

  readonly onXmlLoaded = (text: string): void => {
    // The application's own reader comes later: for one element the browser's will do.
    const { attributes, nodeName } = new DOMParser().parseFromString(text, 'text/xml').documentElement;
    this.onXmlDeserialized({ [nodeName]: { $: Object.fromEntries(Array.from(attributes, ({ name, value }) => [name, value])) } });
  };

  readonly onXmlLoadFail = (error: unknown): void => {
    console.warn('LoadVersionXmlOperation.onXmlLoadFail', 'Load error:', error);
    this.handleFault();
  };

  readonly onXmlDeserialized = (document: any): void => {
    const file: VersionFile | undefined = document?.version?.$;
    if (!file) {
      this.onXmlDeserializeFault(new FaultVO(FaultVO.STATUS_NOT_FOUND));
      return;
    }
    const isOn = (key: string) => SettingsModel.getProperty(key) === true;
    const byAssistant = DeviceUtil.canRunAssistant() && isMet(file.tep_win);
    const byServer = isMet(file.tep_srv) || isOn(SettingsModel.TEP_SERVER);
    const always = isOn(SettingsModel.TEP_AVAILABLE);
    Config.KAVELID_KWOTA =
      DeviceUtil.canRunAssistant() && (safeParseInt(file.tep_kwota) !== 0 || isOn(SettingsModel.KAVELID_KWOTA));
    // The state prepares returns of the year that has just ended alone.
    Config.TWOJEPIT_AVAILABLE = (Config.isUpToDate() && (byAssistant || byServer)) || always;
    Config.TWOJEPIT_POPRZKWOTA_AVAILABLE = isMet(file.tep_poprzkwota) || always;
    Config.TWOJEPIT_MESSAGE = file.pfroff ?? '';
    this.applyResult(file);
  };

  /** A login page or a proxy's answer in place of the file is no reason not to start. */
  readonly onXmlDeserializeFault = (fault: unknown): void => {
    console.warn('LoadVersionXmlOperation.onXmlDeserializeFault', 'Deserialize error:', fault);
    this.handleFault();
  };

  handleFault(): void {
    Config.TWOJEPIT_AVAILABLE = Config.TWOJEPIT_POPRZKWOTA_AVAILABLE = false;
    Config.TWOJEPIT_MESSAGE = 'Przepraszamy. Usługa wczytywania Twój e-PIT jest w tej chwili niedostępna.';
    this.applyResult(null);
  }
}

function isMet(version: string | undefined): boolean {
  const number = safeParseInt(version);
  return number !== 0 && number <= Version.currentEngineVersion;
}
