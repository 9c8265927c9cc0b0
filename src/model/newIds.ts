import type { DBObject } from '#data/DBObject';
import { SettingsModel } from '#settings/SettingsModel';

/** Where a document has gone that another window, or an address, still knows by its id of before. */
export interface NewId {
  id: string;
  /** How often it had been saved then, here and there. */
  version: number;
  newVersion: number;
}

/** Beginning like a copy of a document, the notes stay out of problem reports. */
const KEY = 'formMoved.';

export function noteNewId(id: string, version: number, moved: DBObject): void {
  const note: NewId = { id: moved.id, version, newVersion: Number(moved.version) };
  SettingsModel.setTempProperty(KEY + id, JSON.stringify(note));
}

export function findNewId(id: string): NewId | null {
  return JSON.parse(SettingsModel.getTempProperty(KEY + id));
}
