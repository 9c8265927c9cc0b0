import type { DBForm } from '#model/DBForm';

/** What sending asks of the features beside it. The application fills these in at start. */
export const ports = {
  /** The person has seen the receipt of a return: the moment to offer or to ask for something. */
  afterReceipt: (_form: DBForm): void => {},
};
