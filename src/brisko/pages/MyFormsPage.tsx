import type { ReactNode } from 'react';
import { DataService } from '#data/DataService';
import { DriveOffer } from '#drive/DriveOffer';
import { briskoDrive } from '../moving/briskoDrive';
import { BriskoListPage } from './BriskoListPage';
import { DocumentsViewDefVO } from './DocumentsViewDefVO';

/** "Moje formularze": what a profile of the drive holds. */
export class MyFormsPage extends BriskoListPage {
  override readonly view: DocumentsViewDefVO = new DocumentsViewDefVO();

  /** Whoever shares the profile may have changed something. */
  override canReload(): boolean {
    return true;
  }

  override renderContent(): ReactNode {
    if (DataService.currentServiceType === DataService.DB_DRIVE) return super.renderContent();
    return (
      <div className="center-content">
        <DriveOffer drive={briskoDrive} />
      </div>
    );
  }
}
