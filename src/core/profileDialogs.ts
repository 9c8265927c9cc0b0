import type { DBProfile } from '#data/DBProfile';

/** The dialogs about profiles; the folder that draws them puts them in. Until then each counts as closed at once. */
export const profileDialogs = {
  /** Adds a profile, by default an empty one, or changes it; the answer is the added one. */
  addModify(
    _profile: DBProfile | null,
    _adding: boolean,
    onClose: (added: DBProfile | null) => void,
    _addButtonLabel?: string,
  ): void {
    onClose(null);
  },
  share(_profile: DBProfile, _afterChange: (profile: DBProfile) => void): void {},
  manage(): void {},
};
