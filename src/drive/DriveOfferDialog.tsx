import type { ReactNode } from 'react';
import { Dialog } from '#ui/Dialog';
import { DriveOffer } from './DriveOffer';
import { type OfferedDrive, zelvoDrive } from './offeredDrives';

/** Tells who is not logged in what a drive is good for, with the ways to it. The dialog closes first: whatever waits for it goes on. */
export abstract class DriveOfferDialog<P = object, S = object> extends Dialog<P, S> {
  protected readonly _drive: OfferedDrive = zelvoDrive;

  /** The buttons of those who do not want the drive now. */
  protected abstract _renderRefusals(): ReactNode;

  override renderContent(): ReactNode {
    return <DriveOffer drive={this._drive} onChoice={() => this.cancel()} />;
  }

  override renderFooter(): ReactNode {
    return (
      <>
        <span>Nie chcesz w tej chwili łączyć się z Dyskiem {this._drive.account}?</span>
        {this._renderRefusals()}
      </>
    );
  }
}
