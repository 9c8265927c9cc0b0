import { AppController } from './AppController';
import { ImportMultipleFilesActionVO } from './vo/ImportMultipleFilesActionVO';
import { LoadFromGUSActionVO } from './vo/LoadFromGUSActionVO';
import { RemoveAllLocalDataActionVO } from './vo/RemoveAllLocalDataActionVO';
import { Show414PageActionVO } from './vo/Show414PageActionVO';
import { type Advert, ShowAdvertDialogActionVO } from './vo/ShowAdvertDialogActionVO';
import { WybierzUrzadSkarbowyActionVO } from './vo/WybierzUrzadSkarbowyActionVO';

/** Sends the commands that concern the application and no single document. */
export class BaseAppActions {
  /** Looks a company up in the business register; `onClose` gets the chosen one. */
  static loadFromGUS(onClose: (confirmed: boolean, company: any) => void): void {
    AppController.handleAction(new LoadFromGUSActionVO().assign({ onClose }));
  }

  /** Chooses one of several tax offices and gives its code, empty when the user cancels. */
  static wybierzUrzadSkarbowy(kodyUS: string[], wybierzUS = true): Promise<string> {
    return AppController.handleAsyncAction(new WybierzUrzadSkarbowyActionVO().assign({ kodyUS, wybierzUS }));
  }

  static showAdvertDialog(advert: Advert): void {
    AppController.handleAction(new ShowAdvertDialogActionVO(advert));
  }

  /** Shows the help on error 414 of sending. */
  static show414Page(): void {
    AppController.handleAction(new Show414PageActionVO());
  }

  static removeAllLocalData(): void {
    AppController.handleAction(new RemoveAllLocalDataActionVO());
  }

  /** Imports every file that was chosen in a file input, given the input's event. */
  static importMultipleFiles(event: any): void {
    AppController.handleAction(new ImportMultipleFilesActionVO().assign({ event }));
  }
}
