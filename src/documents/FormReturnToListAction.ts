import { BaseAction } from '#actions/BaseAction';
import type { FormReturnToListActionVO } from '#actions/vo/FormReturnToListActionVO';
import { AppRouter } from '#routing/AppRouter';
import { getListRoute } from './documentList';

/** Shows the list that a document stands in. */
export class FormReturnToListAction extends BaseAction<FormReturnToListActionVO> {
  override execute(): void {
    AppRouter.routerPush(getListRoute(this.action.form));
  }
}
