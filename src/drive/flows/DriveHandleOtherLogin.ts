import { Operation } from '#lib/Operation';
import { Config } from '#settings/Config';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { Dialogs } from '#ui/Dialogs';
import { isAtWork } from '#ui/isAtWork';
import { format } from '#util/format';
import type { AccountManager } from '../AccountManager';
import { enterAccount } from './enterAccount';

const TOLD = `W innym oknie zalogowano się na Dysk ${Config.APP_TITLE_DRIVE}: \${p0}. To, co teraz zapiszesz, trafi na to konto.`;

/**
 * Somebody has logged in in another window: this one is his as well, and whoever sits here is told. What was typed here before
 * goes nowhere until it is saved.
 */
export class DriveHandleOtherLogin extends Operation<void> {
  constructor(private readonly manager: AccountManager) {
    super();
  }

  override async execute(): Promise<void> {
    const { account } = KavelDriveSettings;
    if (!account || this.manager.isAuthenticated || KavelDriveStatus.isOver()) {
      this.applyCancel();
      return;
    }
    // Whoever is in the middle of something finds it later as well.
    if (account !== KavelDriveStatus.account) Dialogs.showNotify(format(TOLD, account), isAtWork() ? { time: 0 } : {});
    await enterAccount(this.manager, false);
    this.applyResult();
  }
}
