import { UIComponent, type UIComponentProps } from './UIComponent';

interface BoxProps {
  direction?: 'horizontal' | 'vertical';
  /** Pixels between the columns of a horizontal box. */
  hSpacing?: number;
  /** Pixels between the rows of a vertical one. */
  vSpacing?: number;
}

/** Children beside or below each other, evenly spaced. */
export class Box extends UIComponent<BoxProps> {
  static override defaultProps: Partial<BoxProps & UIComponentProps> = {
    ...UIComponent.defaultProps,
    direction: 'horizontal',
    hSpacing: 10,
    vSpacing: 5,
    modifier: 'align-left',
  };

  override getClassName(): string {
    return `${super.getClassName('Box')} ${this.props.direction}`;
  }

  override render() {
    const { children, direction, hSpacing, style, visible, vSpacing } = this.props;
    if (!visible) return null;
    const gap = direction === 'horizontal' ? hSpacing : vSpacing;
    return (
      <div {...this._getValidProps()} style={{ gap, ...style }}>
        {children}
      </div>
    );
  }
}
