import { ActionVO } from '../ActionVO';

/** Chooses one of several tax offices; the result is its code, empty when the user cancels. */
export class WybierzUrzadSkarbowyActionVO extends ActionVO {
  declare readonly type: 'WybierzUrzadSkarbowyActionVO';
  kodyUS: string[] = [];
  /** Off: the first code is taken without asking. */
  wybierzUS = true;
}
