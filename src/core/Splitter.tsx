import type { KeyboardEvent, ReactNode, TouchEvent } from 'react';
import { closeOnBack } from '#ui/closeOnBack';
import { FocusKeeper } from '#ui/FocusKeeper';
import { UIComponent, type UIComponentProps, type UIComponentState } from '#ui/UIComponent';

interface SplitterProps {
  /** What stands in the drawer; the children are the content beside it. */
  drawer: ReactNode;
  /** "split": the drawer stands beside the content; "collapse": it slides over the content. */
  mode?: 'split' | 'collapse';
  /** The edge at which the drawer stands. */
  side?: 'left' | 'right';
  drawerWidth?: number;
  /** A change of it opens or closes the drawer. */
  isOpen?: boolean;
  /** Called once the drawer has opened or closed. */
  onOpen?: () => void;
  onClose?: () => void;
  /** A swipe from that edge opens a drawer that slides over the content. */
  swipable?: boolean;
  /** Pixels from the edge within which the swipe begins. */
  swipeStartWidth?: number;
}

/** Milliseconds after which the drawer stands still and whoever follows it is told. */
const SETTLED = 500;

/** A drawer with the menu, and the pages beside or beneath it. */
export class Splitter extends UIComponent<SplitterProps, { active: boolean }> {
  static override defaultProps: Partial<SplitterProps & UIComponentProps> = {
    ...UIComponent.defaultProps,
    mode: 'split',
    side: 'left',
    drawerWidth: 300,
    isOpen: true,
    swipeStartWidth: 10,
  };

  private _swiped = false;
  private _timer?: ReturnType<typeof setTimeout>;
  private _drawer: HTMLElement | null = null;
  private _focus: FocusKeeper | null = null;
  private _leaveBack = () => {};

  override getInitialState(): { active: boolean } & UIComponentState {
    return { ...super.getInitialState(), active: this.props.isOpen! };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    this._report(this.state.active);
  }

  override componentDidUpdate(previous: SplitterProps): void {
    const { isOpen, mode } = this.props;
    if (isOpen !== previous.isOpen && isOpen !== this.state.active) this.changeActive(isOpen!);
    this._keepFocus(mode === 'collapse' && this.state.active);
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._timer);
    this._keepFocus(false);
  }

  /** Opens or closes the drawer. */
  changeActive(active: boolean): void {
    if (active === this.state.active) return;
    this.setState({ active });
    this._report(active);
  }

  override getClassName(): string {
    return [super.getClassName(), this.props.mode, this.state?.active && 'active'].filter(Boolean).join(' ');
  }

  override render() {
    const { children, drawer, drawerWidth: width = 0, mode, side } = this.props;
    const { active } = this.state;
    const collapses = mode === 'collapse';
    const style = { [side!]: active ? 0 : -(width + (collapses ? 10 : 0)), width, minWidth: width, maxWidth: width };
    return (
      <div {...this._getValidProps()}>
        <div
          className="splitter-content"
          style={{ [side!]: active && !collapses ? width : 0 }}
          onTouchStart={this._handleTouchStart}
          onTouchEnd={this._handleTouchEnd}
        >
          {children}
        </div>
        {/* biome-ignore lint/a11y: a tap beside the menu; the keyboard has Escape and the menu's own button */}
        {collapses && <div className="splitter-mask" onClick={this._close} />}
        {/* biome-ignore lint/a11y: Escape leaves the menu from whatever has the focus in it */}
        <div
          ref={this._setDrawer}
          className="splitter-drawer"
          style={style}
          inert={!active}
          tabIndex={-1}
          onKeyDown={collapses ? this._handleKeyDown : undefined}
        >
          {drawer}
        </div>
      </div>
    );
  }

  private readonly _setDrawer = (drawer: HTMLElement | null): void => {
    this._drawer = drawer;
  };

  private readonly _close = (): void => this.changeActive(false);

  private _report(active: boolean): void {
    clearTimeout(this._timer);
    this._timer = setTimeout(() => (active ? this.props.onOpen : this.props.onClose)?.(), SETTLED);
  }

  /** While the drawer lies over the content, the keyboard stays in it, and the browser's Back closes it. */
  private _keepFocus(keep: boolean): void {
    if (keep === Boolean(this._focus)) return;
    if (keep) {
      this._focus = new FocusKeeper();
      this._focus.start(this._drawer!, true);
      this._leaveBack = closeOnBack(this._close);
      showSelected(this._drawer!);
    } else {
      this._focus?.stop();
      this._focus = null;
      this._leaveBack();
    }
  }

  private readonly _handleKeyDown = (event: KeyboardEvent): void => {
    if (event.key === 'Escape') this.changeActive(false);
  };

  private readonly _handleTouchStart = (event: TouchEvent): void => {
    this._swiped = this._distance(event.touches[0]) <= this.props.swipeStartWidth!;
  };

  /** How far from the drawer's edge a finger is. */
  private _distance({ clientX }: { clientX: number }): number {
    return this.props.side === 'right' ? window.innerWidth - clientX : clientX;
  }

  private readonly _handleTouchEnd = (event: TouchEvent): void => {
    const { mode, swipable } = this.props;
    const opens = this._swiped && this._distance(event.changedTouches[0]) >= window.innerWidth / 2;
    this._swiped = false;
    if (opens && swipable && mode === 'collapse') this.changeActive(true);
  };
}

/** The menu may be longer than the window. Only upwards and downwards: the drawer is still on its way in from the side. */
function showSelected(drawer: HTMLElement): void {
  const selected = [...drawer.querySelectorAll('.selected')].at(-1);
  const below = (selected?.getBoundingClientRect().bottom ?? 0) - drawer.getBoundingClientRect().bottom;
  if (below > 0) drawer.scrollTop += below + drawer.clientHeight / 2;
}
