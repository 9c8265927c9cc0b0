/** Base of plain value records. */
export class ValueObject {}
