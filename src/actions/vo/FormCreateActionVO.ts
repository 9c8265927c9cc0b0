/*
 * Asks for a new document of a catalogue form; a new window must be requested explicitly.
 */
import { ActionVO } from '../ActionVO';
import type { DBFormDef } from './documents';

export class FormCreateActionVO extends ActionVO {
  declare readonly type: 'FormCreateActionVO';
  formDef!: DBFormDef;
  newWindow = false;
  searchText = '';
}
