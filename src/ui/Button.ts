import { UIComponent, type UIComponentProps } from './UIComponent';

export class Button extends UIComponent {
  static override defaultProps: Partial<UIComponentProps> = { ...UIComponent.defaultProps, modifier: 'cta' };
}
