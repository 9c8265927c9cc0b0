/** Records that commands carry from a screen to a handler: this folder passes them on and knows but their types. */
export type { DBAttachment } from '#data/DBAttachment';
export type { DBObject } from '#data/DBObject';
export type { DBPersonCompany } from '#data/DBPersonCompany';
export type { DBProfile } from '#data/DBProfile';
export type { SimpleCollection } from '#data/SimpleCollection';
