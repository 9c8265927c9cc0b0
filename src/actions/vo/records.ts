/**
 * Records that commands carry from a screen to a handler. They live in folders further up, which this one must not know; it
 * only passes them on.
 */
export type DBObject = any;
export type DBAttachment = any;
export type DBForm = any;
export type DBFormDef = any;
export type FormFields = any;
export type SimpleCollection = any;
export type DaneKreatora = any;
export type DBProfile = any;
export type DBPersonCompany = any;
