import { BaseAction } from '#actions/BaseAction';
import type { LoadAktowkaActionVO } from '#actions/vo/LoadAktowkaActionVO';
import { LoadAktowkaDataProviderOperation } from '#model/LoadAktowkaDataProviderOperation';

/** Fills the list from which the fields of a person suggest somebody. */
export class ZelvoLoadAktowkaAction extends BaseAction<LoadAktowkaActionVO> {
  override execute(): void {
    new LoadAktowkaDataProviderOperation(this.action.aktowka).execute();
  }
}
