export class AsyncUtil {
  /** A pause of so many milliseconds. */
  static asyncSetTimeout(ms: number): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, ms));
  }
}
