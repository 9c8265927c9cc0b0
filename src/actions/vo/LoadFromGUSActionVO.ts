import { ActionVO } from '../ActionVO';

/** Looks a company up in the business register. */
export class LoadFromGUSActionVO extends ActionVO {
  declare readonly type: 'LoadFromGUSActionVO';
  /** Called when the dialog closes, with the chosen company. */
  onClose?: (confirmed: boolean, company: any) => void;
}
