/*
 * Draws one box with a row for each item, built by the owner's `renderRow`.
 */
import type { ReactNode } from 'react';
import { UIComponent, type UIComponentProps } from './UIComponent';

interface ListProps {
  dataSource?: readonly any[] | null;
  renderRow?: (item: any, index: number) => ReactNode;
}

/** The rows of a short list, all at once. */
export class List extends UIComponent<ListProps> {
  static override defaultProps: Partial<UIComponentProps> = { ...UIComponent.defaultProps, hoverable: true, modifier: 'divider' };

  override render() {
    const { dataSource, renderRow } = this.props;
    // An empty array still draws the empty box; only a missing source or renderer draws nothing.
    // `renderRow` has to set the React keys.
    return dataSource && renderRow ? <div className={this.getClassName()}>{dataSource.map(renderRow)}</div> : null;
  }
}
