/** Initial values of members that hold none until a page or the server gives one. */
export const unset = {
  number: undefined as number | undefined,
  flag: undefined as boolean | undefined,
  text: undefined as string | undefined,
  /** Pages store a flag, the server answers with a whole number. */
  tick: undefined as boolean | number | undefined,
  any: undefined as any,
};
