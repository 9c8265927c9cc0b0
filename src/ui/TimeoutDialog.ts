import { AlertDialog } from './AlertDialog';

interface TimeoutDialogProps {
  /** Whole seconds; 0 means no count. */
  timeout?: number;
  /** At the end of the count: 0 answers yes, 1 answers no, 2 lets the user confirm. */
  timeoutType?: number;
}

/** A question box that answers by itself after a count, or that can only be confirmed after it. */
export class TimeoutDialog extends AlertDialog<TimeoutDialogProps, { timeout: number }> {
  private _timer?: ReturnType<typeof setInterval>;

  override getInitialState() {
    const { timeout = 0, timeoutType } = this.props;
    return { ...super.getInitialState(), timeout, locked: timeoutType === 2 && timeout > 0 };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    if (this.state.timeout > 0) this._timer = setInterval(() => this._count(), 1000);
    // Whoever had no connection need not wait once he has one.
    if (this.state.locked) window.addEventListener('online', this._unlock);
  }

  override buttonYesLabel(): string {
    const { timeout } = this.state;
    const label = super.buttonYesLabel();
    return this.props.timeoutType !== 1 && timeout > 0 ? `${label} (${timeout})` : label;
  }

  override buttonNoLabel(): string {
    const { timeout, timeoutType } = this.props;
    const label = super.buttonNoLabel();
    return timeoutType === 1 && timeout ? `${label} (${this.state.timeout})` : label;
  }

  override dispose(): void {
    super.dispose();
    clearInterval(this._timer);
    window.removeEventListener('online', this._unlock);
  }

  private readonly _unlock = (): void => {
    clearInterval(this._timer);
    this.setState({ timeout: 0, locked: false });
  };

  private _count(): void {
    const { timeout } = this.state;
    if (timeout > 0) {
      this.setState({ timeout: timeout - 1 });
      return;
    }
    if (this.props.timeoutType === 2) {
      this._unlock();
      return;
    }
    clearInterval(this._timer);
    this.close(this.props.timeoutType !== 1);
  }
}
