import { BindableObject } from './BindableObject';
import { DBUser } from './DBUser';

/** An invitation to an item that somebody shares on the drive. */
export class DBUserInvitation extends BindableObject {
  token = '';
  email_hash = '';
  message = '';
  share_path = '';
  share_creator: DBUser | null = null;

  constructor() {
    super();
    this._xmlType = 'com.kavel.drive.model.DBUserInvitation';
    this._deserializeTypes.share_creator = DBUser;
  }
}
