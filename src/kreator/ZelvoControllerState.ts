import type { DBForm } from '#model/DBForm';
import type { BaseKreatorController } from './BaseKreatorController';

/** The running wizard, and a document on its way to the editor. */
export class ZelvoControllerState {
  static kreator: BaseKreatorController | null = null;
  /** The editor opens this document in place of a stored one, and then lets go of it. */
  static generatedForm: DBForm | null = null;
}
