import { UIDUtil } from '#util/UIDUtil';
import { BindableObject } from './BindableObject';
import { MetaHeader } from './MetaHeader';

/** A file attached to a stored item. */
export class DBAttachment extends BindableObject {
  id = UIDUtil.createUID2();
  /** Where the drive serves the file and its thumbnail. */
  file_url: string | null = null;
  file_size = 0;
  thumb_url: string | null = null;
  thumb: any = null;
  filename: string | null = null;
  mimetype: string | null = null;
  title = '';
  ext = '';
  /** The content to upload. */
  data: any = null;
  profile_id: string | null = null;
  item_id: string | null = null;
  meta_header = new MetaHeader();
  /** The item that it is attached to; hidden, so that copying and writing never follow it. */
  declare _parentVO: any;

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.DBAttachment';
    this._serializeMigrateFields = { id: 'uuid', item_id: 'item_uuid' };
    this._deserializeTypes = { meta_header: MetaHeader };
    Object.defineProperty(this, '_parentVO', { value: null, writable: true });
  }

  set uuid(value: string) {
    this.id = value;
  }

  set item_uuid(value: string | null) {
    this.item_id = value;
  }

  get parentVO(): any {
    return this._parentVO;
  }

  set parentVO(value: any) {
    this._parentVO = value;
  }
}
