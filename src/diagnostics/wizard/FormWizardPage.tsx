import { BasePage } from '#core/BasePage';
import { FormWizardContentPage } from '#editor/FormWizardContentPage';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { FormWizardController } from './FormWizardController';

/** The fields of one section. */
export class FormWizardPage extends BaseKreatorPage<object, object, FormWizardController> {
  /** What the wizard of returns has in its toolbar concerns returns. */
  override renderToolbar = BasePage.prototype.renderToolbar;
  override renderHeader = () => null;

  override renderContent() {
    return <FormWizardContentPage manager={this.kreator.manager} section={this.props.params!.section} />;
  }
}
