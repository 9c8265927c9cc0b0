import type { CSSProperties } from 'react';
import { S } from '#settings/S';
import { Button } from './Button';
import { Icon } from './Icon';
import { ProgressCircular } from './ProgressCircular';
import { ViewComponent } from './ViewComponent';

interface WaitWindowProps {
  message?: string | null;
  /** Stands in place of the large spinner. */
  icon?: string | null;
  iconSize?: number;
  /** A growing row of blocks instead of a spinner. */
  progressBar?: boolean;
  style?: CSSProperties | null;
  /** Gets the window itself, to change its text while a long task runs. */
  onCreate?: ((window: WaitWindow) => void) | null;
  /** What a button to give up does; without it there is none. */
  onCancel?: () => void;
}

/** Ten of them fill the row. */
const BLOCK = { width: 'calc(10% - 4px)', height: 40, margin: 2, background: '#8ebb13' };

/** The sign that the user has to wait. */
export class WaitWindow extends ViewComponent<WaitWindowProps, { message: string; blocks: number }> {
  static defaultProps: Partial<WaitWindowProps> = { iconSize: S.iconSize };

  private _timer?: ReturnType<typeof setTimeout>;

  /** Back gives up what can be given up. */
  get cancel(): (() => void) | undefined {
    return this.props.onCancel;
  }

  get isCancelable(): boolean | undefined {
    return this.cancel && true;
  }

  override getInitialState() {
    return { message: '', blocks: 1 };
  }

  override _updateProps(props: WaitWindowProps): void {
    if (props.message) this.updateMessage(props.message);
    props.onCreate?.(this);
  }

  override componentMounted(): void {
    if (this.props.progressBar) this._growLater();
  }

  /** Shows another text. */
  updateMessage(message: string): void {
    this.setState({ message });
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._timer);
  }

  override render() {
    const { icon, iconSize, onCancel, progressBar, style } = this.props;
    const { blocks, message } = this.state;
    const text = message && <div>{message}</div>;
    const image = icon && <Icon icon={icon} size={iconSize} />;
    return (
      <div className={this.getClassName(icon ? 'icon' : null)} style={style ?? undefined} role="status">
        {progressBar ? (
          <>
            <div className="flex">
              {image}
              {text}
            </div>
            <div style={{ display: 'flex', width: '100%', background: '#f1f1f1' }}>
              {Array.from({ length: blocks }, (_, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the blocks are all alike
                <div key={index} style={BLOCK} />
              ))}
            </div>
          </>
        ) : (
          <>
            {image || <ProgressCircular />}
            {text}
            {icon && <ProgressCircular size={20} />}
          </>
        )}
        {onCancel && (
          <Button modifier="quiet" onClick={onCancel}>
            Przerwij
          </Button>
        )}
      </div>
    );
  }

  /** Quick at first, then ever more patient, and never full. */
  private _growLater(): void {
    const { blocks } = this.state;
    if (blocks >= 10) return;
    this._timer = setTimeout(() => this.setState({ blocks: blocks + 1 }, () => this._growLater()), blocks < 4 ? 5000 : 15_000);
  }
}
