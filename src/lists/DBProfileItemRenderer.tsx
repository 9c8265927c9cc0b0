import type { MouseEvent, ReactNode } from 'react';
import { ProfileActions } from '#core/ProfileActions';
import type { DBProfile } from '#data/DBProfile';
import { BaseItemRenderer } from './BaseItemRenderer';
import type { ColumnDefVO } from './ColumnDefVO';
import { ItemDefinitions } from './ItemDefinitions';

/** The row of a taxpayer profile, whose title leads to its documents. */
export class DBProfileItemRenderer extends BaseItemRenderer<DBProfile> {
  override renderRight(): ReactNode {
    return null;
  }

  override renderColumnContent(column: ColumnDefVO): ReactNode {
    if (column.dataField !== ItemDefinitions.COLUMN_TITLE) return super.renderColumnContent(column);
    return (
      <button type="button" className="link" onClick={this._open}>
        {this.props.data.title}
      </button>
    );
  }

  override handleMainAction(): boolean {
    ProfileActions.selectProfile(this.props.data);
    return true;
  }

  private readonly _open = (event: MouseEvent): void => {
    event.stopPropagation();
    this.handleMainAction();
  };
}
