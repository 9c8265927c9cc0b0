import type { DBObject } from '#data/DBObject';
import type { DBProfile } from '#data/DBProfile';
import { FaultVO } from '#lib/FaultVO';
import type { FaultFunction } from '#lib/Operation';
import { T } from '#texts/T';

/** What document actions ask of the features beside them. The application fills these in at start. */
export const ports = {
  /** Asks a user who is not logged in to do so; `save` when the document is to be stored in the browser all the same. */
  askToLogIn: (onClose: (save: boolean) => void): void => onClose(true),
  /** Finds or makes the profile on the drive that a document belongs to. */
  assignProfile: (_item: DBObject, _onResult: (profile: DBProfile) => void, onFault: FaultFunction): void =>
    onFault(new FaultVO(FaultVO.STATUS_FORBIDDEN, T.driveProfileSavingNotAvailable)),
  /** Shows all that a list knows of an item. */
  showItemPanel: async (_item: DBObject): Promise<void> => {},
};
