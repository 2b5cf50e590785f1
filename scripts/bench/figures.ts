type Figures = Readonly<Record<string, number>>;
type Cases = Readonly<Record<string, () => Promise<Figures>>>;

export const median = (values: readonly number[]) => values.toSorted((a, b) => a - b)[values.length >> 1];

/** Runs the cases in turns, so that a busy moment of the machine meets all alike, and gives each figure's median. */
export async function medians<C extends Cases>(runs: number, cases: C) {
  const results = Object.keys(cases).map((name) => ({ name, all: [] as Figures[] }));
  for (let run = 0; run < runs; run++) for (const { name, all } of results) all.push(await cases[name]());
  const middle = (all: readonly Figures[]) =>
    Object.fromEntries(Object.keys(all[0]).map((figure) => [figure, median(all.map((one) => one[figure]))]));
  return Object.fromEntries(results.map(({ name, all }) => [name, middle(all)])) as {
    [N in keyof C]: Awaited<ReturnType<C[N]>>;
  };
}

const decimals = { ms: 0, kB: 1, times: 2, '': 0 };

/** One row. `aim` is the most that the figure should be. */
export function print(what: string, value: number, unit: keyof typeof decimals, aim?: number): void {
  const verdict = aim === undefined ? '' : `aim ${aim}${value > aim ? ', missed' : ''}`;
  console.log(`  ${what.padEnd(58)}${value.toFixed(decimals[unit]).padStart(8)} ${unit.padEnd(7)}${verdict}`.trimEnd());
}
