import { type CSSProperties, isValidElement, type ReactElement } from 'react';
import { SVGIcon } from './SVGIcon';
import { UIComponent, type UIComponentProps } from './UIComponent';

export interface IconProps {
  /** A path of `Icons`, an element, classes of an icon font, or the address of a picture. */
  icon?: string | ReactElement | null;
  /** Edge of the box in pixels; `width` and `height` may differ from it. */
  size?: number;
  width?: number;
  height?: number;
  /** Degrees: 45, 90, 180, 270 or 360. */
  rotate?: number;
  spin?: boolean;
  /** Of the glyph or the picture inside the box. */
  iconStyle?: CSSProperties;
}

/** One icon in a square box. */
export class Icon extends UIComponent<IconProps> {
  static override defaultProps: Partial<IconProps & UIComponentProps> = { ...UIComponent.defaultProps, size: 24 };

  override render() {
    const { className, height, icon, iconStyle, onClick, size = 24, style, width } = this.props;
    const drawing = isValidElement(icon) ? icon : this.context.iconsDict?.[icon as string];
    if (!drawing && (!icon || typeof icon !== 'string')) {
      console.error('Icon', icon ? 'icon property is neither text nor a component' : 'invalid icon property', icon);
      return null;
    }
    const box = { width: width || size, height: height || size };
    const props = this._getValidProps();
    // Without a name an icon only repeats what stands beside it.
    const silent = !onClick && !props.title && !props['aria-label'];
    return (
      <div
        aria-hidden={silent || undefined}
        {...props}
        className={`${props.className}${this._getIconClasses()}`}
        style={{ ...style, minWidth: box.width, minHeight: box.height, ...box, fontSize: size }}
      >
        {drawing ? (
          <SVGIcon size={size} globalScale={this.context.config?.iconsScale ?? 1}>
            {drawing}
          </SVGIcon>
        ) : /^(ion-|fa)/.test(icon as string) ? (
          <div className={glyphClasses(icon as string, className)} style={iconStyle} />
        ) : (
          <img {...box} src={icon as string} alt="icon" aria-hidden style={iconStyle} />
        )}
      </div>
    );
  }

  private _getIconClasses(): string {
    const { icon, rotate, spin } = this.props;
    const classes = [''];
    if (typeof icon === 'string' && icon.includes('/')) classes.push(...pathClasses(icon));
    if (spin) classes.push('spin');
    if (rotate) classes.push('rotate');
    if (rotate && [45, 90, 180, 270, 360].includes(rotate)) classes.push(`rotate-${rotate}`);
    return classes.join(' ');
  }
}

/** The folder and the file of an icon's path as classes. */
function pathClasses(path: string): string[] {
  const pieces = path.toLowerCase().replaceAll('.', '_').replace(/[ -]/g, '').split('/');
  const file = pieces.pop()!;
  return [pieces.join('_'), file];
}

function glyphClasses(icon: string, className?: string | null): string {
  return ['icon-content', icon, icon.includes('fa-') && 'fa', className].filter(Boolean).join(' ');
}
