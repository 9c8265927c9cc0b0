/** Windows of one browser share their documents: they synchronise one after the other. */
export class Turn {
  private end = () => {};

  async take(): Promise<void> {
    // Only secure pages have locks.
    if (!navigator.locks) return;
    await new Promise<void>((taken, failed) => {
      const hold = () =>
        new Promise<void>((end) => {
          this.end = end;
          taken();
        });
      navigator.locks.request('drive', hold).catch(failed);
    });
  }

  release(): void {
    this.end();
  }

  /** Lets the others go on while the user is asked something. */
  readonly pause = async <R>(step: () => Promise<R>): Promise<R> => {
    this.release();
    try {
      return await step();
    } finally {
      await this.take();
    }
  };
}
