import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionButton } from '#core/ActionButton';
import { DataService } from '#data/DataService';
import { BaseListPage } from '#lists/BaseListPage';
import { ButtonMenu } from '#lists/ButtonMenu';
import type { MenuItemVO } from '#ui/MenuItemVO';
import type { DocumentsViewDefVO } from './DocumentsViewDefVO';

/** A list of documents in the forms edition, with what its view offers to begin with. */
export abstract class BriskoListPage extends BaseListPage {
  abstract override readonly view: DocumentsViewDefVO;

  override getTopActions(): MenuItemVO[] {
    return this.view.getTopActions();
  }

  override renderPageNotifications(): ReactNode {
    const { noItemsMessage, noProfilesMessage } = this.view;
    const hasProfile = DataService.getCurrentProfile() !== null;
    return (
      <div className="ElementsNoItems">
        <p>{hasProfile ? noItemsMessage : noProfilesMessage}</p>
        {hasProfile ? (
          <ButtonMenu
            boxAlign="align-center"
            buttonModifier="cta"
            dataProvider={this.view.getTopActions()}
            onAction={this.onMenuAction}
          />
        ) : (
          <ActionButton action={ActionsTypes.PROFILE_ADD} />
        )}
      </div>
    );
  }
}
