import type { ReactElement } from 'react';
import { BindableObject } from '#data/BindableObject';
import { LocalDataServiceConfig } from '#data/LocalDataServiceConfig';
import { SimpleCollection } from '#data/SimpleCollection';
import type { BaseField } from '#fields/BaseField';
import { Fields } from '#fields/Fields';
import { FieldTypes } from '#fields/FieldTypes';
import { FieldUtils } from '#fields/FieldUtils';
import type { FormOfComponents } from '#fields/FormEditor';
import { FormFieldDef } from '#fields/FormFieldDef';
import { parseBoolean } from '#util/conversions';
import { UIDUtil } from '#util/UIDUtil';
import type { XMLNode } from '#util/XMLReader';
import type { XMLTree } from '#util/XMLWriter';
import { DBFormPage, elements } from './DBFormPage';
import { DBFormSection } from './DBFormSection';
import type { FieldError, FormFields } from './FormFields';
import type { TableGroupVO } from './TableGroupVO';

/** A screen element made for a field. */
export type GeneratedField = ReactElement<{ fieldDef: FormFieldDef }>;

type Container = { fields: SimpleCollection<FormFieldDef> } | null;

/** A form definition as read from its package, and the state of the one open form that is made of it. */
export class DBFormData extends BindableObject implements FormOfComponents {
  static readonly TYPE = 'com.kavel.data.DBFormData';

  _editable = true;
  _uid = UIDUtil.createUID();
  pages = new SimpleCollection<DBFormPage>();
  sections = new SimpleCollection<DBFormSection>();
  /** Every field: those of the pages, radio groups, fields without a place, parts of fields, fields of the wizard. */
  fields = new SimpleCollection<FormFieldDef>();
  fieldsDict: Record<string, FormFieldDef> = Object.create(null);
  /** The fields that are initialised when the form opens. */
  initFields = new SimpleCollection<FormFieldDef>();
  /** The components that show the fields now. */
  fieldComponentsDict: Record<string, BaseField> = Object.create(null);
  generatedFields: GeneratedField[] = [];
  generatedFieldsDict: Record<string, GeneratedField> = Object.create(null);
  /** The options of each radio group. */
  groupRadios: Record<string, FormFieldDef[]> = Object.create(null);
  tableGroups: Record<string, TableGroupVO> = Object.create(null);
  /** Ids of the fields that the user has changed, parts of fields left out. */
  changedFields: string[] = [];
  /** The files of the package by name, page pictures among them. */
  files: Record<string, Uint8Array<ArrayBuffer>> = Object.create(null);
  _tempData: Record<string, any> = Object.create(null);

  constructor(
    public doc: XMLNode | null = null,
    public formId: string | null = null,
  ) {
    super();
    this._xmlType = DBFormData.TYPE;
    this._cdataFields.push('doc');
  }

  get editable(): boolean {
    return this._editable;
  }

  set editable(value: unknown) {
    const editable = parseBoolean(value);
    if (this._editable === editable) return;
    this._editable = editable;
    this.notifyChange('editable');
  }

  /** A copy of a catalogue entry gets a definition of its own. */
  override canSerializeToXML(): boolean {
    return false;
  }

  /** The typed tree: everything (0), the header members of stored records (1) or all others. */
  serializeToLocalStorage(mode = 0): XMLTree {
    const { HEADER_PROPS } = LocalDataServiceConfig;
    if (mode === 0) return this.serializeToXML();
    return mode === 1 ? this.serializeToXML([], null, HEADER_PROPS, true) : this.serializeToXML(HEADER_PROPS);
  }

  /** Reads the pages and the wizard sections of a definition document. */
  override deserializeFromXML(doc: XMLNode | null): void {
    if (!doc) return;
    for (const [index, element] of elements(doc.page).entries()) {
      const page = new DBFormPage();
      page.num = index + 1;
      page.deserializeFromXML(asNode(element));
      this.addFields(page.fields.source, page);
      page.id = page.num;
      this.pages.push(page);
    }
    for (const [index, element] of elements(doc.section).entries()) {
      const section = new DBFormSection();
      section.num = index + 1;
      section.deserializeFromXML(asNode(element));
      section.collapsed ??= index > 0;
      this.sections.push(section);
    }
  }

  /** Lets the wizard sections change the fields of the pages and add fields of their own. */
  updateSectionFields(): void {
    for (const sectionField of this.sections.source.flatMap((section) => section.fields.source)) {
      const { _xml } = sectionField;
      let field = this.getFieldById(sectionField.id);
      if (field && _xml) {
        field.visible = true;
        field.deserializeFromXML(_xml);
      } else {
        field = sectionField;
        this.addField(field);
      }
      field.deletePoz = parseBoolean(field.deletePoz);
      field.renderParent = parseBoolean(field.renderParent);
      field.wizard = true;
      field.align = 'left';
    }
  }

  // Fields

  /** Adds a field with its radio group and whatever else is kept of its value. */
  addField(def: FormFieldDef, container: Container = null): void {
    this.register(def);
    this.addRadioFields(def, container);
    def.addVirtualSubfields(this);
  }

  addFields(defs: readonly FormFieldDef[], container: Container): void {
    // Radio groups join the container on the way.
    for (const def of [...defs]) this.addField(def, container);
  }

  /** Adds a field without a place on the page. */
  addVirtualField(id: string, type: string): FormFieldDef {
    const def = FormFieldDef.createDef(id, type);
    this.register(def);
    return def;
  }

  removeField(def: FormFieldDef): void {
    this.fields.removeItem(def);
    delete this.fieldsDict[def.id];
  }

  /** Puts an option into its radio group, which is a hidden field of its own. */
  addRadioFields(def: FormFieldDef, container: Container = null): void {
    const { group_id } = def;
    if (!group_id || group_id === def.id || FieldTypes.typeFun(def)) return;
    if (!this.groupRadios[group_id]) {
      this.groupRadios[group_id] = [];
      const group = def.clone();
      Object.assign(group, { id: group_id, group_id, type: FieldTypes.RADIO_GROUP, visible: false });
      this.addField(group);
      container?.fields.push(group);
    }
    const radios = this.groupRadios[group_id];
    if (!radios.includes(def)) radios.push(def);
  }

  getFieldById(id: string): FormFieldDef | null {
    return this.fieldsDict[id] ?? null;
  }

  getFieldByType(type: string): FormFieldDef | null {
    return this.fields.source.find((def) => def.type === type) ?? null;
  }

  /** The first field that holds that taxpayer data. */
  getFieldByField(name: string): FormFieldDef | null {
    return this.fields.source.find((def) => def.field === name) ?? null;
  }

  getFieldGroupById(groupId: string): FormFieldDef[] | null {
    return this.groupRadios[groupId] ?? null;
  }

  // Groups of data

  addTableGroup(group: TableGroupVO): void {
    this.tableGroups[group.id] = group;
  }

  getTableGroupById(name: string): TableGroupVO | null {
    return this.tableGroups[name] ?? null;
  }

  /** The fields of a group of data by id. */
  getFormFieldDefsTableGroups(name: string): Record<string, FormFieldDef | null> {
    const ids = this.getTableGroupById(name)?.fields ?? [];
    return Object.fromEntries(ids.map((id) => [id, this.getFieldById(id)]));
  }

  /** The field that holds the tax number of the user's company. */
  getNIPFieldIdForProfile(): string | null {
    const ids = this.getTableGroupById('moja_firma1')?.fields ?? [];
    const holdsNIP = (id: string) => [Fields.NIP, Fields.NIPPESEL].includes(this.getFieldById(id)?.field ?? '');
    return ids.find((id) => !id.includes('_subfield') && holdsNIP(id)) ?? null;
  }

  // Components

  addGeneratedField(component: GeneratedField): void {
    const { id } = component.props.fieldDef;
    if (this.generatedFieldsDict[id]) console.warn('DBFormData.addGeneratedField', 'field exists:', id);
    this.generatedFields.push(component);
    this.generatedFieldsDict[id] = component;
  }

  addGeneratedFields(components: readonly GeneratedField[]): void {
    for (const component of components) this.addGeneratedField(component);
  }

  getGeneratedFieldById(id: string): GeneratedField | null {
    return this.generatedFieldsDict[id] ?? null;
  }

  addFieldComponent(def: FormFieldDef, component: BaseField): void {
    this.fieldComponentsDict[def.id] = component;
  }

  removeFieldComponent(def: FormFieldDef): void {
    delete this.fieldComponentsDict[def.id];
  }

  getFieldComponent(def: FormFieldDef): BaseField | null {
    return this.fieldComponentsDict[def.id] ?? null;
  }

  // Checks

  /** Checks every field and keeps the first message of each with the values, by group of data; `errors` gets them all. */
  validateFields(values: FormFields, errors: FieldError[]): void {
    const listed: FieldError[] = [];
    const groups = new Map<string, FieldError>();
    // What has no number stands with the numbered field before it.
    let place = 0;
    for (const def of Object.values(this.fieldsDict)) {
      if (def.isSubfield) continue;
      const { number, order: ownPlace } = FieldUtils.parseFieldNumber(def.id);
      if (/^\d/.test(number)) place = ownPlace;
      const order = place;
      const [error] = def.validate(values.getValue(def.id, false), values, this, true);
      if (!error || def.isRadio) continue;
      const name = FieldTypes.fieldLabel(def).trim() || def.desc || '';
      const entry = { id: def.id, error, order, ...(/^\d/.test(number) ? { label: number, name } : { label: name }) };
      errors.push(entry);
      const { tableName } = def;
      const groupLabel = tableName && this.getTableGroupById(tableName)?.label;
      if (!groupLabel) {
        listed.push(entry);
        continue;
      }
      let group = groups.get(tableName);
      if (!group) {
        group = { id: `group_${tableName}`, group: true, label: groupLabel, order, errorFields: [] };
        groups.set(tableName, group);
        listed.push(group);
      }
      group.errorFields!.push(entry);
    }
    values.errorFields = listed.sort((a, b) => a.order - b.order);
  }

  private register(def: FormFieldDef): void {
    this.fields.push(def);
    this.fieldsDict[def.id] = def;
  }
}

function asNode(element: XMLNode | string): XMLNode {
  return typeof element === 'string' ? {} : element;
}
