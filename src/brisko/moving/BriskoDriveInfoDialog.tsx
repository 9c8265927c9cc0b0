import type { ReactNode } from 'react';
import { DriveOfferDialog } from '#drive/DriveOfferDialog';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { briskoDrive } from './briskoDrive';

/** Offers the drive to a user of the forms edition; where a document waits to be saved, a commit keeps it here. */
export class BriskoDriveInfoDialog extends DriveOfferDialog {
  static override defaultProps = {
    ...DriveOfferDialog.defaultProps,
    icon: Icons.CLOUD,
    title: T.drivePrzejdzDoDysku,
    hasFooter: false,
  };

  protected override readonly _drive = briskoDrive;

  protected override _renderRefusals(): ReactNode {
    return (
      <Button modifier="light" onClick={this.commit}>
        Zapisz dane tymczasowo
      </Button>
    );
  }
}
