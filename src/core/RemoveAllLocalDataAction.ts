import { BaseAction } from '#actions/BaseAction';
import { DataService } from '#data/DataService';
import { LogUtil } from '#log/LogUtil';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { Journal } from '#util/Journal';

/** What else holds the user's returns: copies of unfinished work, copies made before a change, logs. */
const COPIES = ['temp.', 'backup.', 'logs.'];

/** Removes everything that the user has stored on this device, after two questions, and starts anew. */
export class RemoveAllLocalDataAction extends BaseAction {
  override async execute(): Promise<void> {
    if (!(await Dialogs.confirm('Czy na pewno chcesz usunąć wszystkie swoje dane zapisane na tym urządzeniu?'))) return;
    const warning = { title: T.attention, style: MessageStyle.STYLE_ERROR };
    if (await Dialogs.confirmLoss('Dane nie będą mogły zostać przywrócone. Czy chcesz kontynuować?', warning)) removeAll();
  }
}

function removeAll(): void {
  const service = DataService.currentService!;
  service.clearAllUserData();
  SettingsModel.clearAllUserData();
  for (const collection of [service.dbFormularze, service.dbPodatnicy, service.dbProfiles]) collection.removeAll();
  KavelDriveSettings.clearUserData(true);
  for (const prefix of COPIES) SettingsModel.removeAllPropeties(prefix);
  void Journal.clear();
  // Leaving the page stores the log of this run.
  LogUtil.clearLogs();
  Dialogs.showNotify('Twoje dane zostały usunięte z tego urządzenia. Program uruchomi się od nowa.');
  setTimeout(() => location.reload(), 2000);
}
