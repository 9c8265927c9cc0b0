import { Component, createRef, type FunctionComponent, type ReactElement } from 'react';

interface SVGIconProps {
  size: number;
  globalScale: number;
  children: ReactElement;
}

/** Scales a drawing to its box: the longer side becomes `globalScale` times the size. */
export class SVGIcon extends Component<SVGIconProps> {
  private readonly _box = createRef<HTMLDivElement>();

  override componentDidMount(): void {
    this._scale();
  }

  override componentDidUpdate(previous: SVGIconProps): void {
    if (previous.size !== this.props.size || previous.children !== this.props.children) this._scale();
  }

  override render() {
    const { children, size } = this.props;
    const { name } = children.type as FunctionComponent;
    return (
      <div ref={this._box} className={`SVGIcon ${name ?? ''}`} style={{ width: size, height: size }}>
        {children}
      </div>
    );
  }

  private _scale(): void {
    const { globalScale, size } = this.props;
    const drawing = this._box.current?.firstElementChild;
    if (!(drawing instanceof SVGSVGElement)) return;
    const longer = Math.max(drawing.width.baseVal.value, drawing.height.baseVal.value);
    if (longer) drawing.style.scale = String((globalScale * size) / longer);
    drawing.style.overflow = 'visible';
  }
}
