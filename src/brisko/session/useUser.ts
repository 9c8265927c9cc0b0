import { useSyncExternalStore } from 'react';
import type { DBUser } from '#data/DBUser';
import { DriveManager } from '#data/DriveManager';
import { SimpleEvent } from '#event/SimpleEvent';

/** Who is signed in, for a function component. */
export function useUser(): DBUser | null {
  return useSyncExternalStore(subscribe, DriveManager.getUser);
}

function subscribe(changed: () => void): () => void {
  const manager = DriveManager.i;
  manager?.addEventListener(SimpleEvent.CHANGE, changed);
  return () => manager?.removeEventListener(SimpleEvent.CHANGE, changed);
}
