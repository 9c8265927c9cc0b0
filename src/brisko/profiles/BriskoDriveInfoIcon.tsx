import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { ProgressCircular } from '#ui/ProgressCircular';
import { ViewComponent } from '#ui/ViewComponent';

const { DB_ITEM_REMOVED, DB_ITEM_RESTORED, DB_ITEM_UPDATED, DB_ITEM_UPDATING, DRIVE_API_FAULT } = AppEvent;

/** How long the sign of a change stays: several often follow one another. */
const REST = 1000;

/** Tells whether the drive is storing something. */
export class BriskoDriveInfoIcon extends ViewComponent<object, { updating: boolean }> {
  private _timer?: ReturnType<typeof setTimeout>;

  override getInitialState() {
    return { updating: false };
  }

  override componentMounted(): void {
    AppDispatcher.addEventListener(DB_ITEM_UPDATING, () => this._show(), this);
    for (const type of [DB_ITEM_UPDATED, DB_ITEM_REMOVED, DB_ITEM_RESTORED, DRIVE_API_FAULT]) {
      AppDispatcher.addEventListener(type, () => this._hideSoon(), this);
    }
  }

  override dispose(): void {
    super.dispose();
    clearTimeout(this._timer);
    AppDispatcher.removeObjectListeners(this);
  }

  private _show(): void {
    clearTimeout(this._timer);
    this.setState({ updating: true });
  }

  private _hideSoon(): void {
    clearTimeout(this._timer);
    this._timer = setTimeout(() => this.setState({ updating: false }), REST);
  }

  override render() {
    if (this.state.updating) return <ProgressCircular size={24} />;
    return <Icon icon={Icons.CLOUD} title="Twoje dane zostały bezpiecznie zapisane na Dysku brisko" />;
  }
}
