import type { BindableObject } from '#data/BindableObject';

/** A member that the record has beside those of every record. */
export type MemberName<R> = Exclude<Extract<keyof R, string>, keyof BindableObject>;

/** What a field can edit: a member of the record, as "ikze", or of a record within it, as "sumyPodatnik.ikze". */
export type FieldName<R> =
  | MemberName<R>
  | {
      [Name in MemberName<R>]: NonNullable<R[Name]> extends BindableObject
        ? `${Name}.${MemberName<NonNullable<R[Name]>>}`
        : never;
    }[MemberName<R>];
