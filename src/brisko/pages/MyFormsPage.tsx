import { BaseListPage } from '#lists/BaseListPage';
import { DocumentsViewDefVO } from './DocumentsViewDefVO';

/** "Moje formularze": what a profile of the drive holds. */
export class MyFormsPage extends BaseListPage {
  override readonly view = new DocumentsViewDefVO();
}
