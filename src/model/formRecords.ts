import type { RecordClass } from '#util/RecordTree';
import { FormFields } from './FormFields';

const PREFIX = 'com.kavel.data.zelvo.';

/** The values of a form of the return: they are stored under a type name of their own, some always with the same definition. */
const formRecord = (name: string, definition: string | null = null) =>
  class extends FormFields {
    constructor() {
      super(definition);
      this._xmlType = PREFIX + name;
    }
  };

export const ZelvoPITBR = formRecord('ZelvoPITBR', '10781030');
export const ZelvoPITTP = formRecord('ZelvoPITTP', '11659867');

const others = [
  'ZelvoPIT',
  'ZelvoPIT28A',
  'ZelvoPIT28',
  'ZelvoPIT28B',
  'ZelvoPITDS',
  'ZelvoPITMIT',
  'ZelvoPITIP',
  'ZelvoPITB',
  'ZelvoPITWZ2020',
  'ZelvoPITM',
  'ZelvoPITO',
  'ZelvoPITZ',
  'ZelvoPITZG',
  'ZelvoPRZEL',
  'ZelvoZAPNIP',
];

/** These records by their type names. */
export const formRecordTypes: Record<string, RecordClass> = {
  [`${PREFIX}ZelvoPITBR`]: ZelvoPITBR,
  [`${PREFIX}ZelvoPITTP`]: ZelvoPITTP,
  ...Object.fromEntries(others.map((name) => [PREFIX + name, formRecord(name)])),
};
