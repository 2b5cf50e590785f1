// Prints the figures that the app's speed is judged by: npm run bench, or some of them: npm run bench -- start fines
import { runnerImport } from 'vite';

const { module } = await runnerImport('/scripts/bench/run.ts');
await module.run(process.argv.slice(2));
