import { BasePage } from './BasePage';
import { OprogramiePageContent } from './OprogramiePageContent';

export class OprogramiePage extends BasePage {
  override renderContent() {
    return <OprogramiePageContent />;
  }
}
