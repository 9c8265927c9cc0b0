import { MyFormsPage } from './MyFormsPage';
import { TrashViewDefVO } from './TrashViewDefVO';

/** "Kosz": removed documents, which can be restored here or removed for good. */
export class TrashPage extends MyFormsPage {
  override readonly view = new TrashViewDefVO();
}
