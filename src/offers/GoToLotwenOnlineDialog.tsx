import type { ReactNode } from 'react';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';
import { labels } from '#ui/labels';
import { Markup } from '#ui/Markup';
import { findSharing, share } from './share';

/** What the application for companies does on computers alone; its link can be sent there. */
export class GoToLotwenOnlineDialog extends Dialog {
  static override defaultProps = { ...Dialog.defaultProps, title: 'Funkcja niedostępna' };

  override renderContent(): ReactNode {
    return <Markup html={T.edeklaracjeSendLotwenOnline} />;
  }

  override renderFooter(): ReactNode {
    return (
      <>
        <Button modifier="light" onClick={this.cancel}>
          {labels.close}
        </Button>
        {!Config.isDesktop() && findSharing() && (
          <Button onClick={this._share}>
            <Icon modifier="white" icon={Icons.SHARE} size={16} />
            Udostępnij link
          </Button>
        )}
      </>
    );
  }

  private readonly _share = (): void => {
    this.commit();
    void share({ title: 'Przejdź do lotwen online', url: Config.LOTWEN_URL });
  };
}
