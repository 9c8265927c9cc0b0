/** A line of the table that `npm run bench` prints. */
export interface Figure {
  what: string;
  figure: number;
  budget: number;
  unit: 'ms' | 'kB';
  /** How much work was measured. */
  size: string;
}

/** The median time of a step in milliseconds, after a few runs that warm it up. */
export async function medianTime(step: () => unknown, runs = 31): Promise<number> {
  const times: number[] = [];
  for (let run = -5; run < runs; run++) {
    const start = performance.now();
    await step();
    if (run >= 0) times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b)[runs >> 1];
}
