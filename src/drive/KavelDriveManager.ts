import { DriveManager } from '#data/DriveManager';

/** The cloud drive. While there is none behind it nobody can log in, and no page offers it. */
export class KavelDriveManager extends DriveManager {
  static isAvailable(): boolean {
    return false;
  }
}
