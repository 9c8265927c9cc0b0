/** Something that is wrong with a value; a form adds the name and the label of the field. */
export interface Problem {
  msg: string;
  name?: string;
  label?: string;
}

/** Checks a value; an empty list means that it is right. */
export interface Validator<V = any> {
  validate(value: V): Problem[];
}
