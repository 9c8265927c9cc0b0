import { ActionCommands } from '#actions/ActionCommands';
import type { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { Dialogs } from '#ui/Dialogs';
import { DriveSendActivationLinkOperation } from '../requests/DriveSendActivationLinkOperation';

const SENT =
  'Mail aktywacyjny został wysłany ponownie. Otwórz swoją pocztę e-mail, odbierz wiadomość i kliknij w dołączony do niej link aktywacyjny.';

/** Sends the mail again that confirms a new account, and says so. */
export class DriveHandleSendActivationLink extends Operation<void> {
  constructor(private readonly mail: string) {
    super();
  }

  override async execute(): Promise<void> {
    try {
      await new DriveSendActivationLinkOperation(this.mail).asyncExecute();
    } catch (fault) {
      ActionCommands.handleServiceFault(fault as FaultVO);
      throw fault;
    }
    Dialogs.showNotify(SENT);
    this.applyResult();
  }
}
