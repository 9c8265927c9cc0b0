import communes from './communesBefore2022.json';

/** The communes as the register named them before 2022, for returns that hold a code of that time. */
export class GminyOld {
  /** The name of a commune by its code of seven digits. */
  static gmina(code: string | number): string | undefined {
    return Object.hasOwn(communes, code) ? communes[String(code) as keyof typeof communes] : undefined;
  }
}
