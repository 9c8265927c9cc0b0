/** The version of the forms catalogue and the dictionaries that come with the application. */
export const catalogueVersion = 1022;
