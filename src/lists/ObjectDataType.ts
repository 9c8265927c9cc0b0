/** A value of a column that brings its look along. */
export class ObjectDataType {
  constructor(
    public key: string | null = null,
    public color = '',
    /** Shown as tooltip. */
    public description = '',
    public value: any = undefined,
    public code: any = undefined,
  ) {}
}
