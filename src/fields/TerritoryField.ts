import { CommonCollections } from '#data/CommonCollections';
import type { SimpleCollection } from '#data/SimpleCollection';
import { FieldTypes } from './FieldTypes';
import { TextInputField } from './TextInputField';

/** A district or a commune. */
export class TerritoryField extends TextInputField {
  /** Those of the voivodeship and the district before it in the form, with whose codes theirs begin; all where none of them fits. */
  override arrangeChoices(territories: any[]): any[] {
    const { defPowiaty, defWojewodztwa } = CommonCollections.instance;
    const province = this._findCode(FieldTypes.WOJEWODZTWO, defWojewodztwa);
    const code = (province && this._findCode(FieldTypes.POWIAT, defPowiaty, province)) || province;
    const near = territories.filter(({ id }) => id.startsWith(code));
    return near.length ? near : territories;
  }

  private _findCode(type: string, { source }: SimpleCollection, begins = ''): string {
    const title = this._findBefore(type);
    return source.find((territory) => territory.title === title && territory.id.startsWith(begins))?.id ?? '';
  }

  /** What stands in the last field of a type before this one. */
  protected _findBefore(type: string): any {
    const fields = this.context.parentForm?.fields ?? [];
    const before = fields.slice(0, fields.indexOf(this));
    return before.findLast(({ fieldDef }) => fieldDef?.type === type)?.getValue();
  }
}
