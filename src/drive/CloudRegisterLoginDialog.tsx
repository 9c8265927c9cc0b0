import type { ReactNode } from 'react';
import { Stats } from '#log/Stats';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { DriveOfferDialog } from './DriveOfferDialog';
import { ZelvoCloudStatEvents } from './ZelvoCloudStatEvents';

/** Seconds that the user is given to read the warning. */
const READING = 5;

/** Warns of the loss of what is kept in the browser alone, and offers the drive. */
export class CloudRegisterLoginDialog extends DriveOfferDialog<
  { showCounter: boolean; onGone?: () => void },
  { secondsToActive: number }
> {
  static override defaultProps = {
    ...DriveOfferDialog.defaultProps,
    closable: false,
    icon: Icons.NOTIFY_ERROR,
    title: 'Uwaga: Niebezpieczeństwo utraty danych! Połącz się z Dyskiem Zelvo, aby uniknąć ryzyka.',
  };

  private _timer?: ReturnType<typeof setInterval>;

  override getInitialState() {
    return { ...super.getInitialState(), secondsToActive: this.props.showCounter ? READING : 0 };
  }

  override componentDidMount(): void {
    super.componentDidMount();
    Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_BANNER_SHOW);
    if (this.state.secondsToActive) this._timer = setInterval(this._count, 1000);
  }

  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.props.onGone?.();
  }

  override dispose(): void {
    super.dispose();
    clearInterval(this._timer);
  }

  protected override _renderRefusals(): ReactNode {
    const { secondsToActive } = this.state;
    return (
      <Button modifier="light" disabled={secondsToActive > 0} onClick={this.cancel}>
        Przypomnij mi później{secondsToActive > 0 && ` (${secondsToActive})`}
      </Button>
    );
  }

  private readonly _count = (): void => {
    this.setState(({ secondsToActive }) => ({ secondsToActive: Math.max(0, secondsToActive - 1) }));
  };
}
