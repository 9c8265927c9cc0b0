import { DataService } from '#data/DataService';
import { LoadDatabaseOperation } from '#data/LoadDatabaseOperation';
import { AccountManager } from '#drive/AccountManager';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { UserApiState } from '#settings/UserApiState';
import { Views } from '#settings/Views';
import { Dialogs } from '#ui/Dialogs';
import { DriveDataService } from '../api/DriveDataService';
import { moveAtStart } from '../moving/moveAtStart';
import { DriveAuthorization } from './DriveAuthorization';
import { UserGetOperation } from './UserGetOperation';

/** The account of the forms edition: whoever is signed in works on the drive, everybody else on this device. */
export class BriskoDriveManager extends AccountManager {
  constructor() {
    super();
    UserApiState.OAUTH_CLIENT = new DriveAuthorization();
  }

  /** Finds out who is signed in, and opens his profiles. */
  async initialize(): Promise<boolean> {
    const user = await new UserGetOperation().asyncExecute().catch(() => null);
    this.initialized = true;
    if (!user) return false;
    const service = new DriveDataService();
    DataService.addService(service, DataService.DB_DRIVE);
    DataService.setCurrentService(DataService.DB_DRIVE);
    await new LoadDatabaseOperation(service).asyncExecute();
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_LOGGED));
    return true;
  }

  override async takeLogin(_userLogIn: boolean, notify: boolean | string = true): Promise<void> {
    if (!(await this.initialize())) return;
    if (typeof notify === 'string') Dialogs.showNotify(notify);
    moveAtStart();
  }

  override getStartPage(): string {
    return Views.MOJE_FORMULARZE;
  }

  override endLogin(payload?: object): void {
    UserApiState.USER = null;
    this.user = null;
    DataService.setCurrentService(DataService.DB_LOCAL);
    super.endLogin(payload);
  }

  /** Who told of it asks the user to log in again. */
  override handleSessionLost(): void {
    KavelDriveSettings.clearUserData();
    this.endLogin();
  }
}
