import type { DBForm } from '#model/DBForm';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';

/** What the steps of a sending tell the dialog that they stand in. */
export interface SendingHost {
  form: DBForm;
  settings: EdeklaracjeSettings | null;
  /** A step is at work: until it has ended no way leads on. */
  setWorking: (isWorking: boolean) => void;
}
