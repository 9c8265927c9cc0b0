import type { DBProfile } from '#data/DBProfile';

export interface ProfileChoice {
  title: string;
  description: string;
  submitTitle: string;
  /** The user may go without choosing. */
  closable: boolean;
  dataProvider: DBProfile[];
  /** Called once, with none when the user did not choose. */
  onClose: (profile: DBProfile | null) => void;
  /** The user wants another profile than those offered. */
  onAdd: () => void;
}

/** The dialogs about profiles; the folder that draws them puts them in. Until then each counts as closed at once. */
export const profileDialogs = {
  /** Offers profiles and gives what takes the dialog away again. */
  select({ onClose }: ProfileChoice): () => void {
    onClose(null);
    return () => {};
  },
  /** Adds a profile, by default an empty one, or changes it; the answer is the added one. */
  addModify(_profile: DBProfile | null, _adding: boolean, onClose: (added: DBProfile | null) => void): void {
    onClose(null);
  },
  share(_profile: DBProfile, _afterChange: (profile: DBProfile) => void): void {},
  manage(): void {},
};
