import { BasePage } from '#core/BasePage';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';

/** Stands in for a page that is not there yet. */
export class ComingPage extends BasePage {
  override renderContent() {
    return <InlineNotifyItem content="Ta strona jest w przygotowaniu." />;
  }
}
