import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionButton } from '#core/ActionButton';
import { DataService } from '#data/DataService';
import { BaseListPage } from '#lists/BaseListPage';
import { ButtonMenu } from '#lists/ButtonMenu';
import { Config } from '#settings/Config';
import { MenuButton } from '#ui/MenuButton';
import type { DocumentsViewDefVO } from './DocumentsViewDefVO';

/** A list of documents in the forms edition, with what its view offers to begin with. */
export abstract class BriskoListPage extends BaseListPage {
  abstract override readonly view: DocumentsViewDefVO;

  /** On a phone it floats above the list. */
  override renderTopActions(): ReactNode {
    const actions = this.view.getTopActions();
    if (Config.isMobile() || !actions.length) return null;
    return <ButtonMenu className="topActions" dataProvider={actions} onAction={this.onMenuAction} />;
  }

  override renderFabButtons(): ReactNode {
    const [entry] = Config.isMobile() ? this.view.getTopActions() : [];
    if (!entry) return null;
    return (
      <MenuButton
        fabOnly
        item={entry}
        icon={entry.icon}
        iconSize={32}
        iconModifier="white"
        title={entry.title!}
        onClick={this.onMenuAction}
      />
    );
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
