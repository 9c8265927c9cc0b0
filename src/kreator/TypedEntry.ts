import { SimpleCollection } from '#data/SimpleCollection';
import { Dialogs } from '#ui/Dialogs';

/** What the user types on a modal page: nobody loses it by a step back. */
export class TypedEntry {
  private readonly _opened: string;
  private _isAsked = false;

  constructor(
    /** The records that the page edits. */
    private readonly _records: () => (object | undefined)[],
    /** It was typed before the browser went, and is not saved yet. */
    isResumed = false,
  ) {
    this._opened = isResumed ? '' : this._read();
  }

  isTyped(): boolean {
    return this._opened !== this._read();
  }

  /** Whether the user gives up what he has typed; he is asked once at a time. */
  async askToDrop(): Promise<boolean> {
    if (this._isAsked) return false;
    this._isAsked = true;
    const question = 'Wpisane dane nie są jeszcze zapisane. Czy chcesz je porzucić?';
    const stays = await Dialogs.confirm(question, { ok: 'Wróć do wpisywania', no: 'Porzuć dane' });
    this._isAsked = false;
    return stays === false;
  }

  private _read(): string {
    return JSON.stringify(this._records().map(valuesOf));
  }
}

/** What is entered in a record and its lists. Fields that are left empty write that down in ways of their own. */
function valuesOf(record: object | undefined): unknown[] {
  return Object.entries(record ?? {}).flatMap(([name, value]) => {
    if (value instanceof SimpleCollection) return [name, value.source.map(valuesOf)];
    return typeof value === 'object' || !value || value === '0' ? [] : [name, value];
  });
}
