import { BaseAction } from '#actions/BaseAction';
import { Utils } from '#actions/Utils';
import { productPage } from '#texts/productPage';

/** Opens the page that explains why the gateway did not accept the identity. */
export class Show414PageAction extends BaseAction {
  override execute(): void {
    Utils.navigateToURL(Utils.getLinkURL(productPage('blad-414-status-edeklaracji/')));
  }
}
