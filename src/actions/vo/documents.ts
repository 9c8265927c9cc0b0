/** Documents and returns that commands carry. Those that `fields/` and `model/` send name none, or all of them would hang together. */
export type { DBForm } from '#model/DBForm';
export type { DBFormDef } from '#model/DBFormDef';
export type { DaneKreatora } from '#pit/DaneKreatora';
