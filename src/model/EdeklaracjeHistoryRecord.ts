import { BindableObject } from '#data/BindableObject';
import { LogItem } from '#data/LogItem';
import { Config } from '#settings/Config';
import { now } from '#util/clock';

/** One exchange with the government's gateway: a delivery or a question for its receipt. */
export class EdeklaracjeHistoryRecord extends BindableObject {
  edeklaracjaName = '';
  /** The declaration as it was delivered, authorisation included. */
  xml = '';
  xmlKAS?: string = undefined;
  /** Sent to the gateway's test address. */
  test = false;
  dateSend: Date | null = Config.IS_TESTING ? null : now();
  /** When the receipt's answer was read. */
  dateReceive: Date | null = null;
  status = 0;
  statusOpis = '';
  /** The gateway's reference of the delivery. */
  id = '';
  xmlFile = '';
  xmlFile_not_signed?: string = undefined;
  aesZipPath?: string = undefined;
  xmlFile_KAS?: string = undefined;
  /** The whole answer that brought the receipt. */
  xmlReceived = '';
  xmlEdited = false;
  /** The envelope of a delivery. */
  sendData = '';
  sendDataKAS?: string = undefined;
  pzLogin?: string = undefined;
  signKeySerial = '';
  signKeyTitle = '';
  kwotaPoprzedniRok = 0;
  ubd = false;
  schemaUrl?: string = undefined;
  schemaPathXsd?: string = undefined;
  title?: string = undefined;
  jpk = false;
  jpk_sf?: unknown = undefined;
  jpk_sf_kas?: unknown = undefined;
  logArr: LogItem[] = [];

  constructor() {
    super();
    this._xmlType = 'com.kavel.edeklaracje.EdeklaracjeHistoryRecord';
    this._cdataFields = ['xmlFile', 'xmlReceived', 'xml', 'sendData'];
    this._deserializeTypes = { dateSend: 'Date', dateReceive: 'Date' };
  }

  override deserialize(data: any): void {
    const { logArr, ...others } = data;
    if (logArr) {
      this.logArr = Object.values<any>(logArr)
        .filter((line) => typeof line === 'object' && line)
        .map((line) => {
          const item = new LogItem();
          item.deserialize(line);
          return item;
        });
    }
    super.deserialize(others);
  }

  addLog(text: string): void {
    this.logArr.push(new LogItem(text));
  }
}
