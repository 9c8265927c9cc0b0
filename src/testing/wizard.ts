import { onTestFinished, vi } from 'vitest';
import { ActionCommands } from '#actions/ActionCommands';
import { FormActions } from '#actions/FormActions';
import { CommonCollections } from '#data/CommonCollections';
import { DataService } from '#data/DataService';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { DBProfile } from '#data/DBProfile';
import { LocalDataService } from '#data/LocalDataService';
import { SimpleCollection } from '#data/SimpleCollection';
import { XMLUtil } from '#data/XMLUtil';
import { ZelvoCollections } from '#data/ZelvoCollections';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { KreatorController } from '#kreator/KreatorController';
import { pageLoaders, registerPages } from '#kreator/pages';
import { ports } from '#kreator/ports';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { ZelvoStore } from '#kreator/ZelvoStore';
import { FaultVO } from '#lib/FaultVO';
import { BriskoCollections } from '#model/BriskoCollections';
import { BriskoDataTypes } from '#model/BriskoDataTypes';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { pitRecordTypes } from '#model/recordTypes';
import { ZelvoService } from '#model/ZelvoService';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { MemCache } from '#util/MemCache';
import { computeReturn } from '../../services/tax/computeReturn';
import { addProfile } from './addProfile';

/** A wizard on a device of its own, with a server that computes; everything goes when the test ends. */
export function openDevice() {
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  BriskoDataTypes.init();
  Object.assign(XMLUtil.DATA_TYPES, pitRecordTypes, {
    'mx.collections.ArrayCollection': SimpleCollection,
    'com.kavel.data.DBPersonCompany': DBPersonCompany,
    'com.kavel.data.DBProfile': DBProfile,
  });
  const { SERVICES, CURRENT_SERVICE, CURRENT_SERVICE_TYPE } = DataService;
  MemCache.ITEMS.clear();
  const service = new LocalDataService();
  DataService.addService(service, DataService.DB_LOCAL, true);
  service.currentProfile = addProfile(service, '2023');

  const defDruki = Object.assign(new SimpleCollection(), { loaded: true });
  vi.spyOn(BriskoCollections, 'instance', 'get').mockReturnValue({ defDruki } as never);
  vi.spyOn(FieldTypes, 'getDataProviderByType').mockReturnValue(null);
  vi.spyOn(CommonCollections, 'instance', 'get').mockReturnValue(new Proxy({}, { get: () => new SimpleCollection() }) as never);
  vi.spyOn(ZelvoCollections, 'instance', 'get').mockReturnValue({ defOPP: new SimpleCollection() } as never);
  vi.spyOn(ActionCommands, 'handleServiceFault').mockImplementation(() => {});
  vi.spyOn(FormActions, 'returnToList').mockImplementation(() => {});
  vi.spyOn(AppRouter, 'routerPush').mockImplementation((route = '') => {
    AppRouter.currentRoute = route;
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_ROUTE_CHANGE, null, route));
  });
  vi.spyOn(ports, 'saveForm').mockImplementation(async (form) => {
    await service.addUpdateObject(DataService.TABLE_FORMS, form);
    service.dbFormularze.addUpdateItem(form);
    return form;
  });
  const server = { isDown: false, isClosed: false, requests: [] as DaneKreatora[] };
  vi.spyOn(ZelvoService, 'zelvoGenerate').mockImplementation(async (xml) => {
    await new Promise((resolve) => setTimeout(() => !server.isClosed && resolve(null)));
    if (server.isDown) throw new FaultVO(FaultVO.STATUS_SERVICE_UNAVAILABLE);
    return answer(xml, server.requests);
  });
  // A test brings the pages that it needs.
  pageLoaders.clear();
  registerPages({ DPit11R2022: class extends BaseKreatorPage {}, PrzychodyArt45Ust3c: class extends BaseKreatorPage {} });
  const store = new ZelvoStore();

  onTestFinished(() => {
    server.isClosed = true;
    ZelvoControllerState.kreator?.dispose();
    ZelvoControllerState.kreator = null;
    DBHelpers.clearTempEditForm();
    AppRouter.currentRoute = null;
    AppRoutes.routes = {};
    store.dispose();
    Object.assign(DataService, { SERVICES, CURRENT_SERVICE, CURRENT_SERVICE_TYPE });
    for (const name of Object.keys(XMLUtil.DATA_TYPES)) delete XMLUtil.DATA_TYPES[name];
  });
  return { server, service };
}

/** The running wizard. */
export function wizard(): KreatorController {
  return ZelvoControllerState.kreator as KreatorController;
}

/** The form file with the computed return. */
function answer(xml: string, requests: DaneKreatora[]): string {
  let file = '';
  XMLUtil.deserializeXML(xml, ({ extraData }) => {
    requests.push(XMLUtil.normalizeResult(extraData));
    const dane: DaneKreatora = XMLUtil.normalizeResult(extraData);
    const code = computeReturn(dane);
    const list = (item: object) => ({ '@type': 'Array', item });
    const fields = { '@type': 'com.kavel.data.FormFields', typ: code, nazwa: code.replace('PIT', 'PIT-') };
    const form: Partial<Record<keyof DBForm | '@type', unknown>> = {
      '@type': 'com.kavel.data.DBForm',
      title: fields.nazwa,
      extraData: dane.serializeToXML(),
      forms: list(fields),
    };
    const profile = { '@type': 'com.kavel.data.DBProfile', FormsList: list(form) };
    const tree = { '@type': 'com.kavel.importer.ImportData', Profiles: list(profile) };
    file = XMLUtil.printXMLSimple({ root: 'data', tree });
  });
  return file;
}
