import type { ComponentType } from 'react';

/** Pages and dialogs of the wizards, under the names of their classes. */
export type Pages = Record<string, ComponentType<any>>;

/** Pages that are fetched when a wizard starts. */
export const pageLoaders = new Set<() => Promise<Pages>>();
