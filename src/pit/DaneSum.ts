import { BindableObject } from '#data/BindableObject';
import { UIDUtil } from '#util/UIDUtil';

/** A labelled amount of the totals that the wizard shows. */
export class DaneSum extends BindableObject {
  id = UIDUtil.createUID2();

  constructor(
    public label = '',
    public value = 0,
  ) {
    super();
    this._xmlType = 'com.kavel.data.zelvo.DaneSum';
  }
}
