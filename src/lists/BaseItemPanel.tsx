import type { ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { DataService } from '#data/DataService';
import type { DBObject } from '#data/DBObject';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { DriveManager } from '#data/DriveManager';
import { DrivePermissions } from '#data/DrivePermissions';
import { DrivePermissionsConfig } from '#data/DrivePermissionsConfig';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { latePart } from '#ui/latePart';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';
import { ViewComponent } from '#ui/ViewComponent';
import { wholeNames } from '#ui/wholeNames';
import { BaseItemPanelBox } from './BaseItemPanelBox';
import { findEntry } from './findEntry';

export interface BaseItemPanelProps<T> {
  data: T;
  showHeader?: boolean;
  onAction: (entry: MenuItemVO, item: T) => void;
}

const FilesList = latePart(async () => (await import('./FilesList')).FilesList);

/** Characters of a title for which the panel has room. */
const TITLE_LENGTH = 120;
/** Milliseconds after which a press has ended, whatever the browser says. */
const LONGEST_PRESS = 1000;

/** All about one stored item beside its list: what can be done with it, and when it was made and changed. */
export abstract class BaseItemPanel<T extends DBObject = DBObject> extends ViewComponent<
  BaseItemPanelProps<T>,
  { loaded: boolean }
> {
  static defaultProps = { showHeader: true };

  private _menu: MenuItemVO[] = [];
  private _loading?: Promise<void>;

  override getInitialState() {
    return { loaded: false };
  }

  override _updateProps({ data }: BaseItemPanelProps<T>): void {
    this._clearBindings();
    this.bindTo(data);
    this._loading = this._load(data);
  }

  /** Lists know headers alone, while a menu depends on the whole item. One that is damaged can still be removed. */
  private async _load(item: T): Promise<void> {
    this.setState({ loaded: !item.isHeaderOnly });
    if (!item.isHeaderOnly) return;
    await DataService.getItemService(item)?.loadObject(item).catch(ActionCommands.handleServiceFault);
    await untilReleased();
    if (!this.disposed && item === this.props.data) this.setState({ loaded: true });
  }

  /** What can be done with the item. */
  abstract getMenu(): MenuItemVO[];

  override render() {
    const { data, showHeader } = this.props;
    const menu = this._renewMenu();
    return (
      <div className={this.getClassName('BaseItemPanel')}>
        {(this.state.loaded || menu.length > 0) && (
          <>
            {showHeader && <h2 className="title">{wholeNames(shorten(data.title))}</h2>}
            {menu.map((entry) => (
              <SimpleMenuItem
                key={entry.id}
                item={entry}
                icon={entry.icon}
                iconSize={entry.iconSize}
                tappable
                onClick={this._act}
              />
            ))}
            {this.renderAttachments()}
            {this.renderAttributes()}
          </>
        )}
      </div>
    );
  }

  /** The item may be saved while its menu is read, as when a receipt comes: what is open in the menu stays open. */
  private _renewMenu(): MenuItemVO[] {
    if (!this.state.loaded) return this._menu;
    const open = new Set(this._menu.filter(({ expanded }) => expanded).map(({ id }) => id));
    this._menu = this.getMenu();
    for (const entry of this._menu) entry.expanded = open.has(entry.id);
    return this._menu;
  }

  renderAttachments(): ReactNode {
    const { data } = this.props;
    if (data.deleted) return null;
    const isAllowed = DrivePermissions.isUserAllowed(
      DriveManager.getUser(),
      DataService.getCurrentProfile(),
      data,
      DrivePermissionsConfig.PERMISSION_UPDATE,
    );
    const isOnDrive = data._serviceType === DataService.DB_DRIVE;
    const editable = DriveFeaturesConfig.ATTACHMENTS_ENABLED && isOnDrive && isAllowed;
    return (editable || data.num_attachments > 0) && <FilesList {...{ data, editable }} />;
  }

  renderAttributes(): ReactNode {
    return (
      <BaseItemPanelBox className="attributes" icon={Icons.INFORMATION} settingsProp="itemPanelAttributesBox">
        {this.props.data.getAttributesInfo().map(({ icon, label, value }) => (
          <ListItem key={label} className="attribute" modifier="nodivider" hoverable={false}>
            <div className="center">{label}</div>
            <div className="right">
              {icon && <Icon icon={icon} size={16} />}
              {value}
            </div>
          </ListItem>
        ))}
      </BaseItemPanelBox>
    );
  }

  private readonly _act = async ({ id }: MenuItemVO): Promise<void> => {
    if (!this.state.loaded) await this._loading;
    const entry = findEntry(this.getMenu(), id);
    if (entry) this.props.onAction(entry, this.props.data);
  };
}

function shorten(title: string): string {
  return title.length < TITLE_LENGTH ? title : `${title.slice(0, TITLE_LENGTH)}...`;
}

/** A newer menu may be longer: an entry that moves away between press and release is not clicked. */
async function untilReleased(): Promise<void> {
  const end = performance.now() + LONGEST_PRESS;
  while (document.querySelector(':active') && performance.now() < end) await new Promise((resolve) => setTimeout(resolve, 20));
}
