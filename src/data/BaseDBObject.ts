import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { StringUtil } from '#util/StringUtil';
import { UIDUtil } from '#util/UIDUtil';
import { BindableObject } from './BindableObject';
import { ports } from './ports';

/** A row of an item's information box. */
export interface AttributeInfo {
  label: string;
  value: string;
  icon?: string;
}

/** A record with a title and the dates of its adding and its last saving. */
export class BaseDBObject extends BindableObject {
  _title = '';
  dataDod: Date | null = Config.IS_TESTING ? null : now();
  dataMod: Date | null = Config.IS_TESTING ? null : now();
  _uid = UIDUtil.createUID2();

  constructor() {
    super();
    this._xmlType = '';
    this._serializeProps.push('title');
    this._serializeJSONOmit.push('dataMod', 'dataDod');
    this._deserializeTypes = { dataMod: 'Date', dataDod: 'Date' };
    this._deserializeOmit.push('typ');
  }

  get title(): string {
    return this._title;
  }

  set title(value: string) {
    if (this._title === value) return;
    this._title = value;
    this.notifyChange('title');
  }

  /** The serialised type name. */
  get typ(): any {
    return this._xmlType;
  }

  getIcon(): string {
    return Icons.DOCUMENT;
  }

  get dataMod$title(): string {
    return DataFormatter.formatDateTime(this.dataMod);
  }

  get dataDod$title(): string {
    return DataFormatter.formatDateTime(this.dataDod);
  }

  /** What lists add to the title. */
  getParamsInfo(): string | unknown[] {
    return [];
  }

  /** The rows of the information box. */
  getAttributesInfo(): AttributeInfo[] {
    const rows: AttributeInfo[] = [];
    const type = ports.itemType(this);
    if (type) rows.push({ label: 'Typ', value: type.label, icon: type.icon });
    if (this.dataDod) rows.push({ label: 'Dodano', value: this.dataDod$title });
    if (this.dataMod) rows.push({ label: 'Zmodyfikowano', value: this.dataMod$title });
    return rows;
  }

  /** The title as lists search it. */
  get temp_searchTitle(): string {
    return StringUtil.clearDiactricts(this.title).toLowerCase();
  }
}
