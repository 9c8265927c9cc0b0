import { BindableObject } from '#data/BindableObject';

/** An entry of a dictionary that is kept on the drive. */
export class DictionaryVO extends BindableObject {
  shortData = true;
  key = '';
  value = '';
  desc = '';
  additional_data = '';
  override _xmlType: string | null = 'com.kavel.drive.model.vo.DictionaryVO';

  get id(): string {
    return this.key;
  }

  get title(): string {
    return this.value;
  }
}
