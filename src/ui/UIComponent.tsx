import type { CSSProperties, DragEvent, FocusEvent, KeyboardEvent, MouseEvent, ReactNode } from 'react';
import { UIContext } from './UIContext';
import { UIViewComponent, type UIViewComponentProps } from './UIViewComponent';

/** Properties that every control of the kit takes. */
export interface UIComponentProps extends UIViewComponentProps {
  /** Follow the pointer: the classes "hoverable" and "hovered". */
  hoverable?: boolean;
  /** Follow the focus: the class "focused". */
  focusable?: boolean;
  disabled?: boolean;
  tooltip?: string | null;
  /** Milliseconds after a click in which the next one is dropped. */
  onClickInterval?: number;
  /** Draw anything at all. */
  visible?: boolean;
  /** Variant of the control's look. */
  modifier?: string | null;
  customClass?: string | null;
  style?: CSSProperties | null;
  title?: string;
  draggable?: boolean;
  'data-testid'?: string;
  role?: string;
  tabIndex?: number;
  'aria-label'?: string;
  onClick?: ((event: MouseEvent<HTMLElement>) => void) | null;
  onMouseDown?: (event: MouseEvent<HTMLElement>) => void;
  onDoubleClick?: (event: MouseEvent<HTMLElement>) => void;
  onChange?: (event: any) => void;
  onMouseLeave?: (event: MouseEvent<HTMLElement>) => void;
  onMouseEnter?: (event: MouseEvent<HTMLElement>) => void;
  onMouseOver?: (event: MouseEvent<HTMLElement>) => void;
  onMouseOut?: (event: MouseEvent<HTMLElement>) => void;
  onContextMenu?: (event: MouseEvent<HTMLElement>) => void;
  onDragOver?: (event: DragEvent<HTMLElement>) => void;
  onDrop?: (event: DragEvent<HTMLElement>) => void;
  onDragEnd?: (event: DragEvent<HTMLElement>) => void;
  onDragLeave?: (event: DragEvent<HTMLElement>) => void;
  onDragStart?: (event: DragEvent<HTMLElement>) => void;
  onFocus?: (event: FocusEvent<HTMLElement>) => void;
  onBlur?: (event: FocusEvent<HTMLElement>) => void;
}

export interface UIComponentState {
  hovered: boolean;
  focused: boolean;
}

/**
 * Base of every control of the kit: one element that gets only known properties, style classes that tell its state, and a
 * guard against double clicks. What can be clicked can also be reached and pressed by keyboard.
 */
export class UIComponent<P = object, S = object> extends UIViewComponent<P & UIComponentProps, S & UIComponentState> {
  static override contextType = UIContext.CONTEXT;
  declare context: UIContext;

  static defaultProps: Partial<UIComponentProps> = {
    hoverable: false,
    focusable: false,
    disabled: false,
    onClickInterval: 500,
    visible: true,
  };

  /** Properties that the element of every control gets. */
  static readonly HTML_PROPS: readonly string[] = [
    'className',
    'onClick',
    'onMouseDown',
    'onDoubleClick',
    'onChange',
    'style',
    'disabled',
    'title',
    'onMouseLeave',
    'onMouseEnter',
    'onMouseOver',
    'onMouseOut',
    'onContextMenu',
    'onDragOver',
    'onDrop',
    'onDragEnd',
    'onDragLeave',
    'onDragStart',
    'draggable',
    'data-testid',
  ];

  /** Properties that this control's element gets. */
  htmlPropsList = UIComponent.HTML_PROPS;
  /** Role of the element while it can be clicked; none where the element answers to the keyboard by itself. */
  clickRole: string | null = 'button';
  /** The element as it stands in the document, to anchor an overlay or to take the focus. */
  element: HTMLElement | null = null;
  /** A click has just been taken: the next one is dropped. */
  clicked = false;
  /** When that click was made. */
  private _clickTime = 0;
  private _clickTimer?: ReturnType<typeof setTimeout>;

  override getInitialState(): S & UIComponentState {
    return { hovered: false, focused: false } as S & UIComponentState;
  }

  /** The properties of the element, with the control's own handlers in place. */
  _getValidProps(): Record<string, any> {
    const given: Record<string, any> = this.props;
    const { disabled, focusable, hoverable, onClick, tooltip } = this.props;
    const props: Record<string, any> = { ref: this._setElement };
    for (const name in given) {
      if (this.htmlPropsList.includes(name) || name === 'role' || name === 'tabIndex' || name.startsWith('aria-')) {
        props[name] = given[name];
      }
    }
    if (hoverable) {
      props.onMouseEnter = this._onMouseEnter;
      props.onMouseLeave = this._onMouseLeave;
    }
    if (focusable) {
      props.onFocus = this._onFocus;
      props.onBlur = this._onBlur;
    }
    props.className = this.getClassName();
    if (tooltip) props.title = props.alt = tooltip;
    if (onClick) props.onClick = this._onClick;
    if (onClick && this.clickRole) {
      props.onKeyDown = this._onKeyDown;
      props.role ??= this.clickRole;
      props.tabIndex ??= disabled ? -1 : 0;
      if (disabled) props['aria-disabled'] = true;
    }
    return props;
  }

  override getClassName(name?: string | null): string {
    const { customClass, disabled, hoverable, modifier } = this.props;
    const { focused, hovered } = this.state ?? {};
    return [
      super.getClassName(name, 'kavelui-'),
      'UIComponent',
      modifier,
      customClass,
      hoverable && 'hoverable',
      hoverable && hovered && 'hovered',
      focused && 'focused',
      disabled && 'disabled',
    ]
      .filter(Boolean)
      .join(' ');
  }

  override render(): ReactNode {
    return this.props.visible ? <div {...this._getValidProps()}>{this.props.children}</div> : null;
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._clickTimer);
  }

  private readonly _setElement = (element: HTMLElement | null): void => {
    this.element = element;
  };

  private readonly _onClick = (event: MouseEvent<HTMLElement>): void => {
    const { disabled, onClick } = this.props;
    const onClickInterval = this.props.onClickInterval!;
    // On a busy page the timer is late: a click that was made after the interval counts.
    const isRepeated = this.clicked && event.timeStamp - this._clickTime <= onClickInterval;
    if (disabled || isRepeated || !onClick) return;
    this.clicked = true;
    this._clickTime = event.timeStamp;
    clearTimeout(this._clickTimer);
    this._clickTimer = setTimeout(() => {
      this.clicked = false;
    }, onClickInterval);
    onClick(event);
  };

  private readonly _onKeyDown = (event: KeyboardEvent<HTMLElement>): void => {
    const pressed = event.key === 'Enter' || event.key === ' ';
    if (!pressed || event.repeat || event.target !== event.currentTarget) return;
    event.preventDefault();
    event.currentTarget.click();
  };

  private readonly _onMouseEnter = (event: MouseEvent<HTMLElement>): void => {
    this.setState({ hovered: true } as any);
    this.props.onMouseEnter?.(event);
  };

  private readonly _onMouseLeave = (event: MouseEvent<HTMLElement>): void => {
    this.setState({ hovered: false } as any);
    this.props.onMouseLeave?.(event);
  };

  private readonly _onFocus = (event: FocusEvent<HTMLElement>): void => {
    this.setState({ focused: true } as any);
    this.props.onFocus?.(event);
  };

  private readonly _onBlur = (event: FocusEvent<HTMLElement>): void => {
    this.setState({ focused: false } as any);
    this.props.onBlur?.(event);
  };
}
