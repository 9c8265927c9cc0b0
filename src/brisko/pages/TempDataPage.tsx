import { BaseListPage } from '#lists/BaseListPage';
import { TempDataViewDefVO } from './TempDataViewDefVO';

/** "Dane tymczasowe": what is kept on this device alone. */
export class TempDataPage extends BaseListPage {
  override readonly view = new TempDataViewDefVO();
}
