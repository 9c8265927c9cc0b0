import { BindableObject } from '#data/BindableObject';

/** A kind of dictionary on the drive. */
export class DictionaryTypeVO extends BindableObject {
  name = '';
  desc = '';
  override _xmlType: string | null = 'com.kavel.drive.model.vo.DictionaryTypeVO';
}
