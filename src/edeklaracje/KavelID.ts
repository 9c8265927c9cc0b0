/** The assistant on the computer that signs declarations. */
export class KavelID {
  /** Nothing speaks with it yet: on every computer declarations are sent without it. */
  static isAvailable(): boolean {
    return false;
  }
}
