import { BindableObject } from '#data/BindableObject';
import { SimpleCollection } from '#data/SimpleCollection';
import { FieldTypesUtil } from '#fields/FieldTypesUtil';
import { FormFieldDef } from '#fields/FormFieldDef';
import { safeParseInt } from '#util/conversions';
import type { XMLContent, XMLNode } from '#util/XMLReader';
import type { GeneratedField } from './DBFormData';

/** One page of a form with its fields. */
export class DBFormPage extends BindableObject {
  static readonly TYPE = 'com.kavel.data.DBFormPage';

  fields = new SimpleCollection<FormFieldDef>();
  /** Counts from 1. */
  num = 1;
  id?: number;
  /** Numbers the fields that come without an id. */
  autoFieldIndex = 0;
  generatedFields: GeneratedField[] = [];
  x?: number;
  y?: number;
  /** The size in layout units: a field outside it is not shown. */
  width?: number;
  height?: number;

  constructor() {
    super();
    this._xmlType = DBFormPage.TYPE;
  }

  override deserializeFromXML(element: XMLNode): void {
    super.deserializeFromXML(element);
    this.readAttributes();
    for (const field of elements(element.field)) this.readField(field);
  }

  /** Gives the members that came as text their kinds. */
  protected readAttributes(): void {
    for (const name of ['x', 'y', 'width', 'height'] as const) this[name] = safeParseInt(this[name]);
  }

  private readField(element: XMLContent): void {
    if (typeof element === 'string' || !element.$) {
      console.error('DBFormPage.deserializeFromXML invalid field: ', this.fields.length);
      return;
    }
    const { type, format } = element.$;
    const def = FieldTypesUtil.getFieldDefByType(type, true, format) ?? new FormFieldDef();
    def.deserializeFromXML(element);
    def.id ||= `${def.type}_${this.num}_${this.autoFieldIndex++}`;
    def._owner = this;
    def._xml = element;
    this.fields.push(def);
  }
}

/** The child elements that share a name: none, one or a list. */
export function elements(children: XMLContent | XMLContent[] | undefined): XMLContent[] {
  return children === undefined ? [] : [children].flat();
}
