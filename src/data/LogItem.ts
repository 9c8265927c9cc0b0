import { now } from '#util/clock';
import { BindableObject } from './BindableObject';

/** One line of a record's own log. */
export class LogItem extends BindableObject {
  label: string;
  date: Date = now();

  constructor(label = '') {
    super();
    this.label = label;
    this._xmlType = 'com.kavel.data.LogItem';
    this._deserializeTypes = { date: 'Date' };
  }
}
