import { RecordTree } from '#util/RecordTree';
import { UIDUtil } from '#util/UIDUtil';
import { BindableObject } from './BindableObject';
import type { DBProfile } from './DBProfile';
import type { DBUser } from './DBUser';

/** The accounting office or firm to which a drive user belongs. */
export class DBOrganization extends BindableObject {
  owner: any = undefined;
  /** The workers as the drive sends them. */
  workers?: any[] = undefined;
  clients?: any[] = undefined;
  company_name?: string = undefined;
  logo_path?: string = undefined;
  logo: any = undefined;
  id = UIDUtil.createUID2();

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.DBOrganization';
    this._serializeJSONOmit.push('owner', 'workers', 'clients');
  }

  override deserializeFromServer(data: any): void {
    const { owner, workers, clients, ...others } = data;
    this.owner = owner;
    if (!owner) {
      console.warn('DBOrganization.deserializeFromServer', 'owner_email and owner_name are deprecated');
      this.owner = newUser({ email: data.owner_email, name: data.owner_name });
    }
    if (workers) this.workers = workers;
    if (clients) this.clients = clients;
    this.deserialize(others);
  }

  /** The workers, without the user himself, to whom a profile is not shared yet. */
  static getUnsharedProfileWorkers(profile: DBProfile | null, user: DBUser, workers: any[]): DBUser[] {
    return workers.filter((worker) => worker.email !== user.email && !profile?.hasShareByEmail(worker.email)).map(newUser);
  }
}

/** A user holds his organization, so the class is looked up when it is needed. */
function newUser(data: any): DBUser {
  const user = new RecordTree.DATA_TYPES['com.kavel.data.DBUser']();
  user.deserialize(data);
  return user;
}
