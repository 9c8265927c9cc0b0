import { BaseAction } from '#actions/BaseAction';
import type { GenerateJPKActionVO } from '#actions/vo/GenerateJPKActionVO';
import { BriskoActions } from '#documents/BriskoActions';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { InvoiceViews } from '#routing/InvoiceViews';
import { AvailableJPKApps } from '#settings/AvailableJPKApps';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';

const { JPK_ONLINE_DESKTOP } = SettingsModel;
const { DESKTOP, ONLINE } = AvailableJPKApps;

/**
 * Audit files are made online or in the program for the computer; who has chosen once is not asked again. Where the application
 * has no page for them, there is nothing to choose.
 */
export class GenerateJPKAction extends BaseAction<GenerateJPKActionVO> {
  override async execute(): Promise<void> {
    const { type } = this.action;
    if (!(InvoiceViews.JPK in AppRoutes.routes)) {
      offerDesktop(type);
      return;
    }
    const app = await chooseApp();
    if (!app) {
      this.applyFault(new FaultVO(FaultVO.STATUS_CANCELLED));
      return;
    }
    SettingsModel.setProperty(JPK_ONLINE_DESKTOP, app);
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.JPK_APP_CHANGED));
    if (app === ONLINE) AppRouter.routerPush(InvoiceViews.JPK);
    else offerDesktop(type);
  }
}

function offerDesktop(type: string): void {
  const hint = 'Aby korzystać z tej funkcji, zainstaluj program na komputerze.';
  BriskoActions.przejdzDoBriskoDesktop(type, 'download', null, null, hint);
}

async function chooseApp(): Promise<string | null> {
  const chosen = SettingsModel.getProperty(JPK_ONLINE_DESKTOP);
  if ([ONLINE, DESKTOP].includes(chosen)) return chosen;
  const buttons = { ok: 'zostaję w brisko online', no: 'przechodzę do brisko desktop', third: 'anuluj' };
  const answer = await Dialogs.multipleChoice(T.PradmoChoiceDialog, buttons);
  return answer === 'ok' ? ONLINE : answer === 'no' ? DESKTOP : null;
}
