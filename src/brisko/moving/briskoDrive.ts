import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import type { OfferedDrive } from '#drive/offeredDrives';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Images } from '#ui/Images';

/** The drive of the forms edition, as it is offered. */
export const briskoDrive: OfferedDrive = {
  account: 'brisko',
  logo: Images.DRIVE_LOGO,
  reason: T.driveInfoDialogContent,
  logIn: () => AppController.handleAction(new ActionVO(ActionsTypes.APP_USER_LOGIN)),
  register: () => AppController.handleAction(new ActionVO(ActionsTypes.APP_USER_REGISTER)),
  benefits: 'Korzystając z Dysku brisko:',
  lines: [
    [Icons.DRIVE_UDOSTEPNISZ, 'łatwo udostępnisz dokumenty innym użytkownikom'],
    [Icons.DRIVE_LAPTOP, 'uzyskasz dostęp do zapisanych danych na dowolnym urządzeniu'],
    [Icons.DRIVE_ZAPISZESZ, 'zapiszesz dokumenty brisko w bezpiecznej chmurze danych'],
  ],
};
