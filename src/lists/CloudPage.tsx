import { cloneElement, type ReactElement, type ReactNode } from 'react';
import { CloudPageContent } from '#drive/CloudPageContent';
import { Config } from '#settings/Config';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { ProfileYearChooser } from './ProfileYearChooser';
import { ZelvoDeklaracjePage } from './ZelvoDeklaracjePage';
import { ZelvoDowolneOPP } from './ZelvoDowolneOPP';

/** The drive: the user's account and, on a computer, the declarations that it keeps. */
export class CloudPage extends ZelvoDeklaracjePage {
  override renderToolbar(): ReactNode {
    const { icon, label } = this.props.currentPage!;
    return cloneElement(super.renderToolbar() as ReactElement<any>, { icon, title: label });
  }

  override renderContent(): ReactNode {
    return (
      <>
        <CloudPageContent />
        {KavelDriveStatus.isAuthenticated && Config.getDeviceType() === 'desktop' && (
          <>
            <ProfileYearChooser />
            {this.renderList()}
            <ZelvoDowolneOPP />
          </>
        )}
      </>
    );
  }
}
