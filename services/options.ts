import { join } from 'node:path';

/** What one run of the local services is told. */
export interface ServiceOptions {
  /** The day that services and application take for today ("YYYY-MM-DD"). */
  day: string;
  /** Everything that the services keep stands below this folder. */
  dataDir: string;
  /** The built application. */
  appDir: string;
  /** Opens the switch with which tests make addresses fail. */
  testing: boolean;
  /** The address of the signing assistant, where it is not the usual one. */
  assistant?: string;
}

/** The build's tax year is 2023: its season is the spring after it. */
export const DEFAULT_DAY = '2024-02-15';

export function defaultOptions(): ServiceOptions {
  return { day: DEFAULT_DAY, dataDir: join(process.cwd(), '.data'), appDir: join(process.cwd(), 'dist/app'), testing: false };
}
