/*
 * Carries the wizard's data and the chosen person; `ZelvoActions` fills both and passes on what
 * the dispatcher returns.
 */
import { ActionVO } from '../ActionVO';
import type { DaneKreatora } from './documents';

export class GenerateAndOpenZusDraFormActionVO extends ActionVO {
  declare readonly type: 'GenerateAndOpenZusDraFormActionVO';
  daneKreatora!: DaneKreatora;
  /** Whose form: "podatnik" or "malzonek". */
  podatnikType?: 'podatnik' | 'malzonek';
}
