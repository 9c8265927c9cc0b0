/** Interest is deducted on so much of a housing loan, by the year in which the home was finished. */
export function loanLimit(finished: number): number {
  if (finished && finished <= 2007) return 189_000;
  return finished === 2008 ? 212_870 : 325_990;
}
