import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';

/** The menu action of a form of the catalogue, under a type of `ActionsTypes`. */
export class FormDefActionVO extends ActionVO {
  constructor(
    type: string,
    public formDef: DBFormDef,
  ) {
    super(type);
  }
}
