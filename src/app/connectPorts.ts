import { CookieConfig } from '#core/CookieConfig';
import { PartnerConfigFactory } from '#core/PartnerConfigFactory';
import { DataService } from '#data/DataService';
import { ports as dataPorts } from '#data/ports';
import { ports as modelPorts } from '#model/ports';
import { ports as netPorts } from '#net/ports';
import { ZelvoModel } from '#settings/ZelvoModel';
import { Dialogs } from '#ui/Dialogs';
import { PopupManager } from '#ui/PopupManager';
import { fetchDocumentTypes } from './dataTypes';

/** Hands to folders what they need of others further down docs/architecture.md. */
export function connectPorts(): void {
  Object.assign(netPorts, {
    waitShow: (message) => Dialogs.waitShow(Array.isArray(message) ? message[0] : message),
    waitHide: Dialogs.waitHide,
    hasWait: () => Boolean(PopupManager.instance?.currentWait || PopupManager.instance?.hasOverlay(Dialogs.WAIT_UID)),
    timeoutAlert: Dialogs.retryAlert,
    showNotify: Dialogs.showNotify,
    readFile: async (...request) => (await import('#core/NativeFileService')).NativeFileService.loadFileContents(...request),
  } satisfies Partial<typeof netPorts>);
  Object.assign(dataPorts, {
    documentTypes: fetchDocumentTypes,
    partnerConfig: PartnerConfigFactory.createPartner,
  } satisfies Partial<typeof dataPorts>);
  Object.assign(modelPorts, {
    allowsAdvertising: () => CookieConfig.AD_STORAGE,
  } satisfies Partial<typeof modelPorts>);
  ZelvoModel.records = {
    ...ZelvoModel.records,
    currentProfileId: () => DataService.getCurrentProfileID(),
    currentProfileIdOf: (item) => DataService.getItemService(item)?.currentProfile?.id ?? null,
  };
}
