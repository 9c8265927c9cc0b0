/**
 * The version of the forms catalogue and the dictionaries that come with the application. It rises with each change of theirs:
 * browsers may have kept those of the last one.
 */
export const catalogueVersion = 1022;
