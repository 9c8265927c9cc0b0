import { ActionVO } from '../ActionVO';
import type { FormFields } from './records';

/** Chooses a public-benefit organisation for a field. */
export class ZelvoWybierzOPPActionVO extends ActionVO {
  declare readonly type: 'ZelvoWybierzOPPActionVO';
  formFields!: FormFields;
  /** The field that receives the organisation. */
  fieldIdToChange?: string;
  resultFunction?: ((result: any) => void) | null;
}
