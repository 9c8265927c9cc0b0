import { BasePage } from './BasePage';

export class NotFoundPage extends BasePage {
  override renderContent() {
    return 'Brak strony';
  }
}
