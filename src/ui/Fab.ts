import { UIComponent, type UIComponentProps } from './UIComponent';

interface FabProps {
  /** Corner of the page, such as "bottom right". */
  position?: string;
}

/** The round button that floats above a page. */
export class Fab extends UIComponent<FabProps> {
  static override defaultProps: Partial<FabProps & UIComponentProps> = { ...UIComponent.defaultProps, position: 'bottom right' };

  override getClassName(): string {
    return `${super.getClassName('Fab')} ${this.props.position!.replace(' ', '__')}`;
  }
}
