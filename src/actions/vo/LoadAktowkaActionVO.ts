import { RecordTree } from '#util/RecordTree';
import { ActionVO } from '../ActionVO';
import type { SimpleCollection } from './records';

/** Collects the people and data found in the saved returns. */
export class LoadAktowkaActionVO extends ActionVO {
  declare readonly type: 'LoadAktowkaActionVO';
  aktowka: SimpleCollection = new RecordTree.COLLECTION_GENERATOR!();
}
