import { BaseApp } from '#app/BaseApp';
import { briskoEdition } from './briskoEdition';

/** The start of the forms edition. */
export class BriskoApp extends BaseApp {
  override readonly edition = briskoEdition;
}
