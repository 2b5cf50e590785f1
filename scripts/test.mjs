// Everything that has to hold before a change lands. Arguments go to the test runner.
import { spawnSync } from 'node:child_process';
import { installPackages } from './prepare.mjs';

installPackages();
const steps = [
  ['tsc', '-p', '.'],
  // What the oldest phones lack is an error in the app only.
  ['tsc', '-p', 'src'],
  ['biome', 'ci', '.'],
  ['vitest', 'run', ...process.argv.slice(2)],
];
for (const [tool, ...args] of steps) {
  console.log(`\n> ${tool} ${args.join(' ')}`);
  const { status } = spawnSync(`node_modules/.bin/${tool}`, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}
