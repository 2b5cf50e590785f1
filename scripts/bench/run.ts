/*
 * Runs the measurements named by the caller, or all of them when no name is given. They go one
 * after another on one shared bench. Names are checked before the bench opens, so an unknown one
 * ends the process with code 1.
 */
import { cpus, loadavg } from 'node:os';
import { basename } from 'node:path';
import { Bench } from './Bench';

/** A file in `measures/` is a measurement: it goes by the file's name, and prints its own rows. */
const files = import.meta.glob<(bench: Bench) => Promise<void>>('./measures/*.ts', { eager: true, import: 'measure' });
const measures = new Map(Object.entries(files).map(([path, measure]) => [basename(path, '.ts'), measure]));

export async function run(names: readonly string[]): Promise<void> {
  const unknown = names.find((name) => !measures.has(name));
  if (unknown) {
    console.error(`There is no measurement "${unknown}", only: ${[...measures.keys()].join(', ')}`);
    process.exit(1);
  }
  console.log(`Load ${loadavg()[0].toFixed(1)} on ${cpus().length} cores: times count only on a quiet machine.`);
  const bench = await Bench.open();
  try {
    for (const name of names.length ? names : measures.keys()) {
      console.log(`\n${name}`);
      await measures.get(name)!(bench);
    }
  } finally {
    // Closes the bench also when a measurement throws, which ends the run before the later ones.
    await bench.close();
  }
}
