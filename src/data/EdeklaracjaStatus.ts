import { UIDUtil } from '#util/UIDUtil';
import { BindableObject } from './BindableObject';

/** The state of a document's last sending to the tax office. */
export class EdeklaracjaStatus extends BindableObject {
  /** The gateway's reference, once there is one. */
  id = UIDUtil.createUID2();
  /** The gateway's status code: 0 for never sent, 200 once the official receipt has come. */
  status = 0;
  dateSend: Date | string | null = null;
  dateReceive: Date | string | null = null;
  /** When the office has received the declaration, as its receipt says; the answer may have been read much later. None without a receipt. */
  dateFiled: string | null = null;
  /** Sent to the gateway's test environment. */
  test = false;
  statusOpis: string | null = null;

  constructor() {
    super();
    this._xmlType = 'com.kavel.edeklaracje.EdeklaracjaStatus';
  }
}
