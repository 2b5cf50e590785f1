// Names the lines of the sources in a crash report, at the commit and with the settings of its build:
// npm run trace < report.txt
import { existsSync, readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { build } from 'vite';

const outDir = 'node_modules/.trace';
const report = readFileSync(0, 'utf8');
await build({ mode: 'phone', logLevel: 'error', build: { outDir, emptyOutDir: true, sourcemap: 'hidden' } });

function nameLine(place, file, line, column) {
  const map = `${outDir}/assets/${file}.map`;
  if (!existsSync(map)) return `${place} (not in this build)`;
  const origin = new SourceMap(JSON.parse(readFileSync(map, 'utf8'))).findOrigin(Number(line), Number(column));
  if (!origin.fileName) return `${place} (not in the sources)`;
  return `${origin.fileName.replace(/^(\.\.\/)+/, '')}:${origin.lineNumber}:${origin.columnNumber}`;
}
console.log(report.replace(/[^\s(@]*\/assets\/([\w-]+\.js):(\d+):(\d+)/g, nameLine));
