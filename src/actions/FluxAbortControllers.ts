/** A running request that can be cut off. */
export interface AbortEntry {
  id: string;
  isAbortable: boolean;
  abc: Pick<AbortController, 'abort'>;
}

/** The requests that end when the user leaves the page. */
export class FluxAbortControllers {
  private static _instance: FluxAbortControllers | null = null;
  readonly abortControllers = new Map<string, AbortEntry>();
  private readonly _name: string;

  constructor(name = 'FluxAbortControllers') {
    this._name = name;
  }

  static get instance(): FluxAbortControllers {
    return (FluxAbortControllers._instance ??= new FluxAbortControllers());
  }

  registerAbortController(entry: AbortEntry): void {
    this.abortControllers.set(entry.id, entry);
  }

  /** Aborts the request, if it may be, and forgets it. */
  unregisterAbortController(id: string): void {
    try {
      abort(this.abortControllers.get(id)!);
      this.abortControllers.delete(id);
    } catch (error) {
      console.error(`${this._name}.unregisterAbortController failed to abort request (controller id: ${id}), skipping.`, error);
    }
  }

  unregisterAllAbortControllers(): void {
    try {
      this.abortControllers.forEach(abort);
    } catch (error) {
      console.error(
        `${this._name}.unregisterAllAbortControllers failed to execute, skipping all request aborts and clearing pool.`,
        error,
      );
    }
    this.abortControllers.clear();
  }
}

function abort({ isAbortable, abc }: AbortEntry): void {
  if (isAbortable) abc.abort();
}
