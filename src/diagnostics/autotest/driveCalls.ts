import { DriveManager } from '#data/DriveManager';
import type { AccountManager } from '#drive/AccountManager';
import { DriveHandleLoginRegisterReset } from '#drive/flows/DriveHandleLoginRegisterReset';
import { KavelDriveActions } from '#drive/KavelDriveActions';
import { KavelDriveLoginRegisterVO } from '#drive/KavelDriveLoginRegisterVO';
import { DriveGetDiffOperation } from '#drive/requests/DriveGetDiffOperation';

const { LOGIN, REGISTER } = KavelDriveActions;

/** Logs in as the form does. */
export function login(email: string, password: string): Promise<void> {
  return submit({ action: LOGIN, login: email, password });
}

/** Registers as the form does, but for the terms, which nobody has read: the drive says so. */
export function register(email: string, password: string, firstName: string): Promise<void> {
  const consents = { elektroniczna: true, marketingowa: true };
  return submit({
    action: REGISTER,
    login: email,
    loginConfirm: email,
    password,
    passwordConfirm: password,
    firstName,
    ...consents,
  });
}

/** What the drive holds that this device would be told to fetch if it had nothing. */
export function getDiff() {
  return new DriveGetDiffOperation({}).asyncExecute();
}

async function submit(entries: Partial<KavelDriveLoginRegisterVO>): Promise<void> {
  const data = Object.assign(new KavelDriveLoginRegisterVO(), entries);
  await new DriveHandleLoginRegisterReset(DriveManager.i as AccountManager, entries.action!).submit(data);
  if (data.errors) console.warn('Drive', data.formatErrors());
}
