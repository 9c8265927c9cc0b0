import { Operation } from '#lib/Operation';
import type { KavelDriveManager } from '../KavelDriveManager';
import { DriveCheckLoginOperation } from '../requests/DriveCheckLoginOperation';
import { DriveCheckTimeOperation } from '../requests/DriveCheckTimeOperation';
import { announceLogin } from './announceLogin';

/** Sees after the start whether the user is still logged in. */
export class DriveHandleInit extends Operation<void> {
  constructor(private readonly manager: KavelDriveManager) {
    super();
  }

  override async execute(): Promise<void> {
    await new DriveCheckTimeOperation().asyncExecute();
    await new DriveCheckLoginOperation().asyncExecute();
    if (!this.manager.isAuthenticated) announceLogin(this.manager, false);
    this.applyResult();
  }
}
