import type { FaultVO } from '#lib/FaultVO';
import { ActionVO } from '../ActionVO';
import type { DaneKreatora, DBForm } from './documents';

/** Generates the return from the data of the wizard. */
export class ZelvoGenerateActionVO extends ActionVO {
  declare readonly type: 'ZelvoGenerateActionVO';
  daneKreatora!: DaneKreatora;
  resultFunction?: ((result: any) => void) | null;
  /** The stored return that is being edited. */
  editedForm!: DBForm | null;
  saveForm = true;
  faultFunction?: ((fault: FaultVO) => void) | null;
  /** The return has been sent and acknowledged already. */
  status200 = false;
}
