/** An official form takes a box as 1 for yes and 2 for no, in the member that ends in "_". */
export function tellBoxes(form: Record<string, any>, boxes: readonly string[]): void {
  for (const name of boxes) form[`${name}_`] = form[name] ? 1 : 2;
}
