import { onTestFinished, vi } from 'vitest';
import { ActionCommands } from '#actions/ActionCommands';
import { Actions } from '#core/Actions';
import { BaseAppStore } from '#core/BaseAppStore';
import { DataService } from '#data/DataService';
import { DBProfile } from '#data/DBProfile';
import { LocalDataService } from '#data/LocalDataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { XMLUtil } from '#data/XMLUtil';
import { BriskoCollections } from '#model/BriskoCollections';
import { BriskoDataTypes } from '#model/BriskoDataTypes';
import { DBForm } from '#model/DBForm';
import { DBFormDef } from '#model/DBFormDef';
import { DBHelpers } from '#model/DBHelpers';
import { FormFields } from '#model/FormFields';
import { pitRecordTypes } from '#model/recordTypes';
import { DaneKreatora } from '#pit/DaneKreatora';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { BriskoActions } from './BriskoActions';
import { BriskoAppStore } from './BriskoAppStore';
import { FormSaveOperation } from './FormSaveOperation';

/** A device on which documents have their actions; everything goes when the test ends. */
export function openDevice(): LocalDataService {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  Actions.init();
  BriskoDataTypes.init();
  Object.assign(XMLUtil.DATA_TYPES, pitRecordTypes, {
    'mx.collections.ArrayCollection': SimpleCollection,
    'com.kavel.data.DBProfile': DBProfile,
  });
  const { DELAY } = FormSaveOperation;
  FormSaveOperation.DELAY = 20;
  const service = new LocalDataService();
  DataService.addService(service, DataService.DB_LOCAL, true);
  const definitions = [
    { id: '37', symbol: 'PIT-37', _send_internet: '1', creator_link: 'zelvo2023' },
    ...['28', '36', '36L', '38'].map((id) => ({ id, symbol: `PIT-${id}`, creator_link: 'zelvo2023' })),
    { id: 'JPK', symbol: 'JPK_V7', _send_internet: '7' },
    { id: 'NIP7', symbol: 'NIP-7', _send_internet: '1', is_online_verified: '1' },
    { id: 'old', symbol: 'PIT-37', _send_internet: '1', creator_link: 'zelvo2015' },
  ].map((values) => Object.assign(new DBFormDef(), values));
  const defDruki = Object.assign(new SimpleCollection(definitions), { loaded: true });
  vi.spyOn(BriskoCollections, 'instance', 'get').mockReturnValue({ defDruki } as never);
  vi.spyOn(Dialogs, 'showNotify').mockReturnValue();
  for (const name of ['alert', 'confirm', 'multipleChoice'] as const)
    vi.spyOn(Dialogs, name).mockReturnValue(new Promise<never>(() => {}));
  vi.spyOn(ActionCommands, 'handleServiceFault').mockReturnValue();
  vi.spyOn(BriskoActions, 'showCloudRegisterLoginDialog2').mockImplementation((onClose) => onClose());
  vi.spyOn(AppRouter, 'routerPush').mockReturnValue();
  const appStore = new BaseAppStore();
  const store = new BriskoAppStore();

  onTestFinished(() => {
    store.dispose();
    appStore.dispose();
    Object.assign(FormSaveOperation, { DELAY });
    DBHelpers.clearTempEditForm();
    DataService.removeService(DataService.DB_LOCAL);
    DataService.CURRENT_SERVICE = DataService.CURRENT_SERVICE_TYPE = null;
    AppRouter.validateHashChange = AppRouter.currentRoute = null;
    Config.APP_TYPE = null;
    for (const name of Object.keys(XMLUtil.DATA_TYPES)) delete XMLUtil.DATA_TYPES[name];
  });
  return service;
}

/** A filled document of a form; those of the wizard hold a return. */
export function documentOf(typ = '37', header: object = {}): DBForm {
  const form = Object.assign(new DBForm(), { title: 'PIT-37', forms: [Object.assign(new FormFields(typ), { nazwa: typ })] });
  Object.assign(form.meta_header, { filled: true, ...header });
  if (typ === '37') form.extraData = Object.assign(new DaneKreatora(), { Rok: '2023', typKreatora: 1 });
  return form;
}
