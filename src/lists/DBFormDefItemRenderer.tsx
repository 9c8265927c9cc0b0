import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { BriskoActions } from '#documents/BriskoActions';
import type { DBFormDef } from '#model/DBFormDef';
import { Config } from '#settings/Config';
import { Icon } from '#ui/Icon';
import { BaseListRenderer, type BaseListRendererProps } from './BaseListRenderer';

/** The row of a form of the catalogue, which can be filled in. */
export class DBFormDefItemRenderer extends BaseListRenderer<DBFormDef> {
  static defaultProps: Partial<BaseListRendererProps> = { actionMenuType: 'button' };

  override _loadActions(): void {
    const { data, typeDef } = this.props;
    this.actionsOnOver = true;
    this.visibleActions = this.mainActions = Config.isMobile() ? [] : [ActionsTypes.FORM_DEF_CREATE];
    this.actionItems = this.mainActionItems = BriskoActions.getDBFormDefActions(data, typeDef!.getAvailableActions(data));
  }

  override renderLeft(): ReactNode {
    return <Icon icon={this.props.typeDef!.icon} size={24} />;
  }
}
