import type { ReactNode, SyntheticEvent } from 'react';
import { Checkbox } from '#ui/Checkbox';
import { Radio } from '#ui/Radio';
import { BaseListRenderer } from './BaseListRenderer';

/** A choice of a list, with a mark in front; a press makes it or takes it back. */
export class SelectionRenderer extends BaseListRenderer<any, { radio?: boolean }> {
  override renderLeft(): ReactNode {
    const Mark = this.props.radio ? Radio : Checkbox;
    // The row itself says whether it is selected.
    return <Mark checked={this.isSelected} aria-hidden />;
  }

  override onClick(event: SyntheticEvent): void {
    if (this.isSelected) this.onDeselect(event);
    else this.onSelect(event);
  }
}
