/*
 * Asks the user to accept the licence and keeps the answer under the settings key that the caller
 * passes as licenseProp. Accepting stores the answer and then announces it with an event;
 * declining merely switches the state that render reads, which brings up an error and takes the
 * decline button away. The link and its click handler share one address, built at the bottom from
 * the configuration.
 */
import type { MouseEvent, ReactNode } from 'react';
import { Utils } from '#actions/Utils';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { host } from '#settings/host';
import { SettingsModel } from '#settings/SettingsModel';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { HRule } from '#ui/HRule';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';

/** The terms of use, to be accepted before the application is used. */
export class LicenseAcceptDialog extends Dialog<{ licenseProp: string }, { declined: boolean }> {
  /**
   * Spreads the defaults of Dialog first, since a static field here replaces the inherited one as
   * a whole. Its own values come last so that they win.
   */
  static override defaultProps = { ...Dialog.defaultProps, cancelable: false, closable: false, modal: true, hasFooter: false };

  override getInitialState() {
    return { ...super.getInitialState(), declined: false, title: 'Zaakceptuj warunki licencji' };
  }

  readonly onAccept = (): void => {
    // Stored before the event goes out, so that a listener already finds the licence accepted.
    SettingsModel.setProperty(this.props.licenseProp, true);
    this.setState({ declined: false });
    // The dialog travels as the event's target; nothing in this method closes it.
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_LICENSE_ACCEPTED, this));
  };

  readonly onDecline = (): void => {
    // The accept button stays, so a user who has declined can still change his mind.
    this.setState({ declined: true });
  };

  readonly showLicense = (event: MouseEvent): void => {
    // Keeps the browser from following the href itself, as navigateToURL opens the same address.
    event.preventDefault();
    Utils.navigateToURL(termsAddress());
  };

  getAppLogo(): ReactNode {
    // The order counts: X59 is asked before Zelvo, and Brisko is what remains.
    const source = Config.isX59() ? Images.LOGO_X59 : Config.isZelvo() ? Images.LOGO_ZELVO : Images.LOGO_BRISKO;
    const logo = <Image src={source} width={100} height={60} />;
    if (!Config.isLotwen()) return logo;
    return (
      <div className="lotwen_logos">
        <Image src={Images.LOGO_LOTWEN} width={100} height={60} />
        <HRule />
        {logo}
      </div>
    );
  }

  override renderContent(): ReactNode {
    const { declined } = this.state;
    return (
      <div id="licenseDialog" className="LicenseAcceptDialog-content">
        {this.getAppLogo()}
        <HRule />
        <h3>
          Zapoznałem się z warunkami licencji -{' '}
          <a href={termsAddress()} onClick={this.showLicense}>
            warunki licencji
          </a>
        </h3>
        {declined && (
          <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR}>
            Akceptacja warunków licencji jest wymagana dla prawidłowego korzystania z programu
          </InlineNotifyItem>
        )}
        <HRule />
        <div className="buttons">
          <Button modifier="cta" onClick={this.onAccept}>
            Akceptuję
          </Button>
          {!declined && (
            <Button modifier="quiet" onClick={this.onDecline}>
              Nie akceptuję
            </Button>
          )}
        </div>
      </div>
    );
  }
}

function termsAddress(): string {
  // A host without _getLicenseYear, or one that returns nothing, adds nothing. A base partner
  // "abc" with a result of 25 would give "abc25".
  const partner = `${Config.BASE_PARTNER}${host._getLicenseYear?.(true) ?? ''}`;
  return `${Config.PUBLIC_URL}/informacje-prawne/licencja/?partner=${partner}`;
}
