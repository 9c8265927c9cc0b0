import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './records';

export class FormCreateActionVO extends ActionVO {
  formDef!: DBFormDef;
  newWindow = false;
  searchText = '';
}
