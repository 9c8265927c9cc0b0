import { DriveManager } from '#data/DriveManager';

/** Loads the page anew. What is typed has its copy by then, which is offered afterwards: nobody need be warned. */
export function reload(): void {
  if (!DriveManager.i?.isWorkingHard) window.onbeforeunload = null;
  location.reload();
}
