import type { ComponentType } from 'react';
import type { ClassFactory } from '#actions/ClassFactory';
import { FieldTypes } from './FieldTypes';
import type { FormFieldDef } from './FormFieldDef';

/** A component, one with fixed properties, or none for a type that is not drawn. */
export type FieldComponent = ComponentType<any> | ClassFactory | null;

/** Dates that definitions describe as fields of several parts. */
const DATES: readonly string[] = ['multi_dokument_data_wydania', 'multi_dokument_wazny_data'];

/** Which component shows a field of a form definition. The components enter themselves at start. */
export class FieldDefinitions {
  /** By type. */
  static readonly DEFS: Record<string, FieldComponent> = Object.create(null);
  /** By field name, for fields of the type "multi" that have no parts. */
  static readonly MULTI_DEFS: Record<string, FieldComponent> = Object.create(null);

  /** Called at start with the other registries; nothing is needed here. */
  static init(): void {}

  /** Enters a component for a list of types, written one after the other. */
  static register(component: FieldComponent, types: string): void {
    for (const type of types.trim().split(/\s+/)) FieldDefinitions.DEFS[type] = component;
  }

  static registerMulti(component: FieldComponent, names: string): void {
    for (const name of names.trim().split(/\s+/)) FieldDefinitions.MULTI_DEFS[name] = component;
  }

  static getDefinition({ field, type }: FormFieldDef): FieldComponent | undefined {
    return (type === FieldTypes.MULTI && FieldDefinitions.MULTI_DEFS[field || 'multi']) || FieldDefinitions.DEFS[type];
  }

  /** Makes the dates among the fields of several parts what they are. */
  static fixFieldDef(def: FormFieldDef): void {
    if (def.type === FieldTypes.MULTI && DATES.includes(def.field)) def.type = FieldTypes.DATA;
  }
}
