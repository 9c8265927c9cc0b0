import type { ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { DriveOffer } from '../DriveOffer';
import { briskoDrive } from '../offeredDrives';

/** Offers the drive to a user of the forms edition; where a document waits to be saved, a commit keeps it here. */
export class BriskoDriveInfoDialog extends Dialog {
  static override defaultProps = { ...Dialog.defaultProps, icon: Icons.CLOUD, title: T.drivePrzejdzDoDysku, hasFooter: false };

  override renderContent(): ReactNode {
    return <DriveOffer drive={briskoDrive} close={this.cancel} />;
  }

  override renderFooter(): ReactNode {
    return (
      <>
        <span>Nie chcesz w tej chwili łączyć się z Dyskiem brisko?</span>
        <Button modifier="light" onClick={this.commit}>
          Zapisz dane tymczasowo
        </Button>
      </>
    );
  }
}
