import { Operation } from '#lib/Operation';
import { OperationSequence } from '#lib/OperationSequence';
import { EdeklaracjeService } from './EdeklaracjeService';
import { EdeklaracjeUpdateFormOperation } from './EdeklaracjeUpdateFormOperation';
import { clearTimer, startTimer } from './pollTimer';
import { findWaitingForms } from './waitingForms';

/** One round: asks for the receipts of all forms that wait for one, and has the next round follow. */
export class EdeklaracjeUpdateFormsOperation extends Operation<void> {
  static UPDATING = false;

  override async execute(): Promise<void> {
    if (EdeklaracjeUpdateFormsOperation.UPDATING || EdeklaracjeService.PENDING) {
      this.applyCancel();
      return;
    }
    clearTimer();
    EdeklaracjeUpdateFormsOperation.UPDATING = true;
    try {
      const questions = new OperationSequence();
      questions.nextOperationDelay = 100;
      for (const form of await findWaitingForms()) questions.add(new EdeklaracjeUpdateFormOperation(form));
      await questions.asyncExecute();
    } finally {
      EdeklaracjeUpdateFormsOperation.UPDATING = false;
      startTimer();
    }
    this.applyResult();
  }
}
