import type { ReactNode } from 'react';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { HRule } from '#ui/HRule';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { Images } from '#ui/Images';

/** Where the advert of the prepared return leads. */
export class KreatorTwojEpitHome extends BaseKreatorPage {
  override renderContent(): ReactNode {
    const isWide = Config.isTablet();
    return (
      <div className="center-align">
        <h2 className="twojepit-header">
          <Image src={Images.TWOJ_EPIT_LOGO} alt="Twój e-PIT" width={isWide ? 150 : 50} /> - sprawdź i rozlicz.
        </h2>
        <p> Zadbaj o najszybszy i najwyższy zwrot podatku!</p>
        <HRule />
        <p>
          Dzięki nowej usłudze i przygotowanym dla Ciebie przez fiskusa wstępnym deklaracjom e-PIT, Twoje rozliczenie PIT może być
          jeszcze prostsze. Wczytaj Twój e-PIT z portalu {deployment.government.portalName}, a nie będziesz musiał ręcznie
          przepisywać żadnych danych. Sprawdź poprawność i aktualność wszystkich wartości. Uzupełnij przysługujące Ci koszty, ulgi
          i odliczenia oraz wybierz optymalną formę rozliczenia. Obniż swój podatek i rozlicz e-PIT w Programie Zelvo. Po prostu
          wyślij e-Deklarację PIT, a zwrot podatku otrzymasz do 45 dni.
        </p>
        <Image src={Images.TWOJ_EPIT_HOME_LOADER} alt="1. Wczytaj, 2. Sprawdź, 3. Wyślij" width={isWide ? '65%' : '100%'} />
      </div>
    );
  }

  override renderButtonsInline(): ReactNode {
    return (
      <div className="page-buttons-inline">
        <Button className="backwardButton" modifier="quiet" onClick={() => this.kreator.cancelTwojEpit()}>
          Chcę samodzielnie wypełnić PIT
        </Button>
        <div className="spacer" />
        <Button className="forwardButton" onClick={this._import}>
          Wczytaj Twój e-PIT
          <Icon className="rightIcon" modifier="white" icon={Icons.CHEVRON_RIGHT} size={18} />
        </Button>
      </div>
    );
  }

  private readonly _import = (): void => {
    this.kreator.goForward();
    // The spouse's counts once the return is a joint one.
    Object.assign(this.dane, { twojEpitPodatnikCheck: true, twojEpitMalzonekCheck: true });
  };
}
