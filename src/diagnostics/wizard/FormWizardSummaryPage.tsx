import { BasePage } from '#core/BasePage';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import type { FormWizardController } from './FormWizardController';

/** The end of the wizard: the form can be looked at. */
export class FormWizardSummaryPage extends BaseKreatorPage<object, object, FormWizardController> {
  override renderForwardButton = false;
  override renderToolbar = BasePage.prototype.renderToolbar;
  override renderHeader = () => null;

  override renderContent() {
    const { kreator } = this;
    return (
      <div className="KreatorPodsumowanie">
        <h2>
          <Icon icon={Icons.CHECK} /> {T.formGotowy}
        </h2>
        {Config.NATIVE_SHELL ? (
          <Button modifier="quiet" onClick={() => kreator.downloadPDF()}>
            <Icon icon={Icons.PRINT} />
            Pobierz PDF
          </Button>
        ) : (
          <Button modifier="quiet" onClick={() => kreator.zobaczDeklaracje()}>
            <Icon icon={Icons.PREVIEW} />
            Zobacz deklarację
          </Button>
        )}
      </div>
    );
  }
}
