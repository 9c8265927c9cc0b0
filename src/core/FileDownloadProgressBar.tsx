/*
 * Shows a centred modal popover whose percentage is driven by a timer alone, not by any real
 * download. The timer starts on mounting and ends at 100 or on disposal, whichever comes first.
 */
import { BasePopover, type BasePopoverProps } from '#ui/BasePopover';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import type { UIComponentProps } from '#ui/UIComponent';

/** A bar that fills in two seconds, to look at on the test page. */
export class FileDownloadProgressBar extends BasePopover<object, { completed: number }> {
  /**
   * The inherited defaults are spread first so that the values below win.
   */
  static override defaultProps: Partial<BasePopoverProps & UIComponentProps> = {
    ...BasePopover.defaultProps,
    cancelable: false,
    modal: true,
    posH: PopupManagerPosition.H_CENTER,
    posV: PopupManagerPosition.V_MIDDLE,
  };

  private _timer?: ReturnType<typeof setInterval>;

  override getInitialState() {
    return { ...super.getInitialState(), completed: 0 };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    this._timer = setInterval(() => {
      const completed = this.state.completed + 1;
      this.setState({ completed });
      // Steps of one cannot jump over 100, so equality is enough: 100 ticks of 20 ms.
      if (completed === 100) clearInterval(this._timer);
    }, 20);
  }

  override dispose(): void {
    super.dispose();
    // Closed halfway, the bar would otherwise go on setting state after its disposal.
    clearInterval(this._timer);
  }

  override render() {
    const { completed } = this.state;
    return (
      <div {...this._getValidProps()} role="progressbar" aria-valuenow={completed}>
        <div style={{ width: `${completed}%` }}>{completed}%</div>
      </div>
    );
  }
}
