import { UIComponent, type UIComponentProps } from '#ui/UIComponent';

/** A gap of `width` pixels in a row. */
export class HSpacer extends UIComponent<{ width?: number }> {
  static override defaultProps: Partial<{ width: number } & UIComponentProps> = { ...UIComponent.defaultProps, width: 10 };

  override render() {
    const { width } = this.props;
    return <div {...this._getValidProps()} style={{ width }} />;
  }
}
