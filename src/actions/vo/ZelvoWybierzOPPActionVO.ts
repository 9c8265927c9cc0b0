import { ActionVO } from '../ActionVO';

/** Chooses a public-benefit organisation for a field. */
export class ZelvoWybierzOPPActionVO extends ActionVO {
  declare readonly type: 'ZelvoWybierzOPPActionVO';
  /** The values of the form that has the field. */
  formFields!: { setValue(fieldId: string, value: string): void };
  /** The field that receives the organisation. */
  fieldIdToChange?: string;
  resultFunction?: ((result: any) => void) | null;
}
