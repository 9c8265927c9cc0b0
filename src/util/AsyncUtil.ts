export class AsyncUtil {
  /** A pause of so many milliseconds. */
  static asyncSetTimeout(ms: number): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, ms));
  }

  /** The end of the next frame, when what was drawn is seen. */
  static nextPaint(): Promise<void> {
    return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  }
}
