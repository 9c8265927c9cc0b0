import type { DBAttachment } from '#data/DBAttachment';
import { FaultVO } from '#lib/FaultVO';

/** What stored forms and the product-server client ask of folders further down docs/architecture.md; filled in at start. */
export const ports = {
  /** Whether the user allows storage for advertising: without it no server gets the user's address along with a form. */
  allowsAdvertising: (): boolean => false,
  /** The content of a file that is attached to a document. */
  downloadAttachment: (_attachment: DBAttachment): Promise<ArrayBuffer> => Promise.reject(new FaultVO(FaultVO.STATUS_NOT_FOUND)),
};
