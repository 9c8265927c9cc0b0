import type { DBForm } from '#model/DBForm';

/** What sending asks of the features beside it. The application fills these in at start. */
export const ports = {
  /** The person has seen the receipt of a return: the moment to ask for a rating or to show an advert. */
  afterReceipt: (_form: DBForm): void => {},
  /** Offers the drive to somebody who is not logged in there. */
  offerDrive: (): void => {},
};
