import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { AttachmentActionVO } from '#actions/vo/AttachmentActionVO';
import { FormDefActionVO } from '#actions/vo/FormDefActionVO';
import { GenerateJPKActionVO } from '#actions/vo/GenerateJPKActionVO';
import { PobierzZelvoDesktopActionVO } from '#actions/vo/PobierzZelvoDesktopActionVO';
import { PrzejdzDoBriskoActionVO } from '#actions/vo/PrzejdzDoBriskoActionVO';
import { PrzejdzDoBriskoDesktopActionVO } from '#actions/vo/PrzejdzDoBriskoDesktopActionVO';
import { PrzejdzDoLotwenOnlineActionVO } from '#actions/vo/PrzejdzDoLotwenOnlineActionVO';
import { PrzejdzDoZelvoDesktopActionVO } from '#actions/vo/PrzejdzDoZelvoDesktopActionVO';
import { PrzejdzDoZelvoMobileActionVO } from '#actions/vo/PrzejdzDoZelvoMobileActionVO';
import { PrzejdzDoZelvoOnlineActionVO } from '#actions/vo/PrzejdzDoZelvoOnlineActionVO';
import { PrzejdzDoZelvoPlatnikaActionVO } from '#actions/vo/PrzejdzDoZelvoPlatnikaActionVO';
import { ShowBusinessAdvertActionVO } from '#actions/vo/ShowBusinessAdvertActionVO';
import { ShowCloudRegisterLoginDialog2ActionVO } from '#actions/vo/ShowCloudRegisterLoginDialog2ActionVO';
import { ShowCloudRegisterLoginDialogActionVO } from '#actions/vo/ShowCloudRegisterLoginDialogActionVO';
import { ShowMoveToDriveActionVO } from '#actions/vo/ShowMoveToDriveActionVO';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import type { DBAttachment } from '#data/DBAttachment';
import type { DBObject } from '#data/DBObject';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { BriskoStats } from '#log/BriskoStats';
import { GTMEvents } from '#log/GTMEvents';
import { StatEvents } from '#log/StatEvents';
import type { DBFormDef } from '#model/DBFormDef';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { MenuItemVO } from '#ui/MenuItemVO';

/** The menu of attached files; sends the commands that lead elsewhere, too. */
export class BriskoActions {
  // Menus

  static getDBFormDefActions(formDef: DBFormDef, actionIds: string[]): MenuItemVO[] {
    return actionIds
      .filter((id) => id === ActionsTypes.FORM_DEF_CREATE)
      .map((id) => new MenuItemVO(id, 'Wypełnij', Icons.ARROW_RIGHT, new FormDefActionVO(id, formDef)));
  }

  static getDefaultDBFormDefActions(formDef: DBFormDef, panelOnly = false, includeActions: string[] | null = null): MenuItemVO[] {
    if (panelOnly && !Config.isTablet()) return [];
    return BriskoActions.getDBFormDefActions(formDef, includeActions ?? [ActionsTypes.FORM_DEF_CREATE]);
  }

  /** What can be done with a file that is attached to an item of the drive. */
  static getDBAttachmentActions(attachment: DBAttachment, actionIds: string[], parentItem: DBObject): MenuItemVO[] {
    if (DataService.currentServiceType !== DataService.DB_DRIVE) return [];
    return Actions.getAllowedItemActions(actionIds, [parentItem], DataService.getCurrentProfile())
      .filter((id) => id in ATTACHMENT_ENTRIES)
      .filter((id) => id === ActionsTypes.ITEM_ATTACHMENT_DOWNLOAD || DriveFeaturesConfig.ATTACHMENTS_ENABLED)
      .map((id) => new MenuItemVO(id, ...ATTACHMENT_ENTRIES[id], new AttachmentActionVO(id, attachment)));
  }

  static getDefaultDBAttachmentActions(attachment: DBAttachment): MenuItemVO[] {
    const { ITEM_ATTACHMENT_DOWNLOAD, ITEM_ATTACHMENT_PREVIEW, ITEM_ATTACHMENT_REMOVE } = ActionsTypes;
    const actionIds = [ITEM_ATTACHMENT_DOWNLOAD, ITEM_ATTACHMENT_PREVIEW, ITEM_ATTACHMENT_REMOVE];
    const { parentVO } = attachment;
    return parentVO ? BriskoActions.getDBAttachmentActions(attachment, actionIds, parentVO) : [];
  }

  // The drive and adverts

  static showBusinessAdvert(
    advertType: string,
    settingsProp: string = SettingsModel.ADVERT_BUSINESS_SHOWN,
    data: any = null,
  ): void {
    AppController.handleAction(new ShowBusinessAdvertActionVO().assign({ advertType, settingsProp, data }));
  }

  static showCloudRegisterLoginDialog(onClose?: () => void): void {
    AppController.handleAction(new ShowCloudRegisterLoginDialogActionVO().assign({ onClose }));
  }

  /** Offers the drive before a document is stored in the browser; the answer does not matter to the caller. */
  static showCloudRegisterLoginDialog2(onClose: () => void): void {
    AppController.handleAction(new ShowCloudRegisterLoginDialog2ActionVO().assign({ onClose }));
  }

  static showCloudInfo(msg: string): void {
    AppController.handleAction(new ShowMoveToDriveActionVO(msg));
  }

  static generateJPK(action: string): void {
    AppController.handleAction(new GenerateJPKActionVO(action));
  }

  // The maker's other programs

  static przejdzDoZelvo(formDef: DBFormDef, partner = 'baz', mobile = false): void {
    if (mobile) BriskoActions.przejdzDoZelvoMobile(formDef);
    else BriskoActions.przejdzDoZelvoDesktop(formDef, partner);
  }

  static przejdzDoZelvoDesktop(
    formDef: DBFormDef | null,
    partner = 'baz',
    title = 'Formularz dostępny w Programie Zelvo desktop',
    className = '',
    content: string = T.bazaPityDesktopConfirm,
    yesLabel = 'Pobierz Zelvo na pulpit',
    appType: string = Config.APP_TYPE_ZELVO,
    actionName = 'zelvo',
  ): void {
    trackOffer(formDef, actionName);
    const command = new PrzejdzDoZelvoDesktopActionVO();
    AppController.handleAction(command.assign({ formDef, partner, title, className, content, yesLabel, appType, actionName }));
  }

  static przejdzDoZelvoMobile(
    formDef: DBFormDef | null,
    title = 'Formularz dostępny w Programie Zelvo mobile',
    className = '',
  ): void {
    AppController.handleAction(new PrzejdzDoZelvoMobileActionVO().assign({ formDef, title, className }));
  }

  static przejdzDoZelvoOnline(
    formDef: DBFormDef | null,
    partner = 'baz',
    title = 'Formularz dostępny w Programie Zelvo online',
    className = '',
  ): void {
    AppController.handleAction(new PrzejdzDoZelvoOnlineActionVO().assign({ formDef, partner, title, className }));
  }

  static przejdzDoZelvoPlatnika(formDef: DBFormDef, partner = 'baz'): void {
    trackOffer(formDef, 'ZVP');
    AppController.handleAction(new PrzejdzDoZelvoPlatnikaActionVO().assign({ formDef, partner }));
  }

  static pobierzZelvoDesktop(message: string = T.homeDeklaracjeConfirm): void {
    AppController.handleAction(new PobierzZelvoDesktopActionVO().assign({ message }));
  }

  static przejdzDoBrisko(formDef: DBFormDef | null, partner = 'baz'): void {
    trackOffer(formDef, 'brisko');
    AppController.handleAction(new PrzejdzDoBriskoActionVO().assign({ formDef, partner }));
  }

  /** `actionType` says what the user wants there: "download", "downloadEdit" or "functionNotAviable". */
  static przejdzDoBriskoDesktop(
    action: string,
    actionType = 'download',
    form: DBObject | null = null,
    title: string | null = null,
    description: string | null = null,
    showMail = false,
    formDef: DBFormDef | null = null,
  ): void {
    trackOffer(formDef, 'brisko');
    const command = new PrzejdzDoBriskoDesktopActionVO();
    AppController.handleAction(command.assign({ action, actionType, form, title, description, showMail, formDef }));
  }

  static przejdzDoLotwenOnline(): void {
    AppController.handleAction(new PrzejdzDoLotwenOnlineActionVO());
  }
}

const ATTACHMENT_ENTRIES: Record<string, [title: string, icon: string]> = {
  [ActionsTypes.ITEM_ATTACHMENT_DOWNLOAD]: ['Pobierz załącznik', Icons.DOWNLOAD],
  [ActionsTypes.ITEM_ATTACHMENT_ADD]: ['Dodaj załącznik', Icons.ADD],
  [ActionsTypes.ITEM_ATTACHMENT_REMOVE]: ['Usuń załącznik', Icons.DELETE],
  [ActionsTypes.ITEM_ATTACHMENT_UPDATE]: ['Modyfikuj załącznik', Icons.MODIFY],
  [ActionsTypes.ITEM_ATTACHMENT_PREVIEW]: ['Zobacz załącznik', Icons.PREVIEW],
};

/** Another program is offered for a form. */
function trackOffer(formDef: DBFormDef | null, actionName: string): void {
  BriskoStats.trackFormDefEvent(StatEvents.DOWNLOAD_DESKTOP_SHOW, formDef, { [GTMEvents.ACTION_NAME]: actionName });
}
