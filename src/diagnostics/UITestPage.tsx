import { BasePage } from '#core/BasePage';
import { UITestContent } from './UITestContent';

export class UITestPage extends BasePage {
  override renderContent() {
    return <UITestContent />;
  }
}
