import { UIComponent, type UIComponentProps } from './UIComponent';

/** A row; its children stand in elements of the classes "left", "center" and "right". */
export class ListItem extends UIComponent {
  static override defaultProps: Partial<UIComponentProps> = { ...UIComponent.defaultProps, hoverable: true, modifier: 'divider' };
}
