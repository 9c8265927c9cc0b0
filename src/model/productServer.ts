import { ValidationUtil } from '#checks/ValidationUtil';
import { FaultVO } from '#lib/FaultVO';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { base64encode, parseBoolean } from '#util/conversions';
import { answerKey, findAnswer, keepAnswer } from './answerCache';
import { ports } from './ports';

/** A request form with its fields in their order; a name may stand there twice. */
export function formOf(...fields: [name: string, value: unknown][]): FormData {
  const form = new FormData();
  for (const [name, value] of fields) form.append(name, String(value));
  return form;
}

/** Adds what every request for a document tells: the mode of the automatic test, switches of debug builds and the partner. */
export function withCommonFields(form: FormData): FormData {
  if (Config.IS_TESTING) form.append('testing', '1');
  _setDebugFormBranch(form);
  addPartnerParams(form);
  return form;
}

export function _setDebugFormBranch(form: FormData): void {
  if (!Config.DEBUG) return;
  const switches = {
    formsTestBranch: SettingsModel.FORMS_LOAD_TEST_BRANCH,
    formsTestReload: SettingsModel.TESTING_BRISKO_ONLINE_RELOAD_FORM,
    formsDevServer: SettingsModel.FORMS_LOAD_DEV_SERVER,
  };
  for (const [name, key] of Object.entries(switches)) if (isOn(key)) form.append(name, '1');
}

export function addPartnerParams(form: FormData): void {
  const phone = Config.NATIVE_SHELL ? (Config.IS_ANDROID ? 'ANDROID' : 'IOS') : '';
  form.append('partner', (Config.PARTNER_CONFIG?.id ?? '') + phone);
  form.append('oppid', Config.OPP_CONFIG?.id ?? '');
  if (ports.allowsAdvertising()) form.append('mail', SettingsModel.getProperty(SettingsModel.USER_EMAIL) ?? '');
  form.append('pustycelstaly', isOn(SettingsModel.PUSTY_CEL_STALY) ? '1' : '');
  form.append('webview', Config.NATIVE_SHELL ? 'mobi' : 'online');
}

/** The form file that the server writes of a record's JSON form, or of XML. */
export async function printXML(payload: object | string, inputType: 'json' | 'xml' = 'json'): Promise<string> {
  const isXML = inputType === 'xml';
  const text = isXML ? String(payload) : JSON.stringify(payload);
  const key = answerKey('printXML', text);
  const kept = Config.IS_ANDROID ? null : findAnswer<string>(key);
  if (kept !== null) return kept;
  const data = formOf(['file', isXML ? base64encode(text) : text], ['inputType', isXML ? 'b64' : 'drive']);
  const file = await BaseService.load<string>('/print/xml', {
    data: withCommonFields(data),
    responseType: 'text',
    waitTitle: 'Wczytywanie XML',
    autoWaitTime: 5000,
    timeoutDialog: true,
  });
  if (!ValidationUtil.isXML(file)) throw new FaultVO(FaultVO.STATUS_NOT_ACCEPTABLE);
  keepAnswer(key, file);
  return file;
}

function isOn(setting: string): boolean {
  return parseBoolean(SettingsModel.getProperty(setting));
}
