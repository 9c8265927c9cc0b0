import { BaseAction } from '#actions/BaseAction';
import { EdeklaracjeUpdateFormsOperation } from './EdeklaracjeUpdateFormsOperation';

/** Asks for the receipts of all forms that wait for one. */
export class FormEdeklUpdateUPOAction extends BaseAction {
  override execute(): void {
    new EdeklaracjeUpdateFormsOperation().asyncExecute().catch((fault) => console.log(this.name, fault));
  }
}
