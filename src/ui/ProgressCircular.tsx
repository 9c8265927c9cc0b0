import { UIComponent, type UIComponentProps } from './UIComponent';

interface ProgressCircularProps {
  size?: number;
  strokeColor?: string;
  /** The control has no other state. */
  indeterminate?: boolean;
}

const CIRCLE = { cx: '50%', cy: '50%', r: '40%', fill: 'none', strokeWidth: '10%', strokeMiterlimit: 10 };

/** The sign that something is going on. */
export class ProgressCircular extends UIComponent<ProgressCircularProps> {
  static override defaultProps: Partial<ProgressCircularProps & UIComponentProps> = {
    ...UIComponent.defaultProps,
    size: 36,
    indeterminate: true,
  };

  override render() {
    const { size, strokeColor, style } = this.props;
    return (
      <div {...this._getValidProps()} style={{ ...style, minWidth: size, minHeight: size, width: size, height: size }}>
        <svg className="progress-circular progress-circular--indeterminate" aria-hidden="true">
          <circle className="progress-circular__secondary" {...CIRCLE} />
          <circle className="progress-circular__primary" {...CIRCLE} stroke={strokeColor} />
        </svg>
      </div>
    );
  }
}
