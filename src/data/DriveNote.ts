/** What this device knows of the drive's copy of a document. A document without a note has never been on the drive. */
export interface DriveNote {
  /** The mail address of the account: a document of one never goes to another. */
  account: string;
  /** The time, as the drive has it, of the copy from which the one here comes; 0 for none. */
  date: number;
  /** Changes here since then. */
  changes: number;
  /**
   * That copy, and those of which the drive has not said whether they arrived: how many of the changes they hold, by their
   * digests.
   */
  copies: Record<string, number>;
}

/** The note of a document that has just been changed here, by somebody who is logged in there or by nobody. */
export function afterChange(note: DriveNote | null, account: string | null): DriveNote | null {
  if (note) return { ...note, changes: note.changes + 1 };
  return account === null ? null : { account, date: 0, changes: 1, copies: {} };
}
