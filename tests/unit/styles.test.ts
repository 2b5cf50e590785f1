/*
 * Runs the check of style names over the real style sheets under src, then over short made-up ones
 * that show which selectors and keyframes it accepts and which fault it reports for the others.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { styleNameFaults } from '../support/styleNames';

test('every style sheet keeps to names of its own', () => {
  const paths = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((path) => path.endsWith('.css'))
    .map((path) => `src/${path.replaceAll('\\', '/')}`);
  // An empty list would have no faults either, so one known sheet proves that the search found
  // files.
  expect(paths).toContain('src/client/core/ui/base.css');
  expect(styleNameFaults(Object.fromEntries(paths.map((path) => [path, readFileSync(path, 'utf8')])))).toEqual([]);
});

test.each([
  ['.roadMap, .RoadMap_pin:has(a, .b) .short { top: 0.5px } @keyframes roadMap_drop { to { top: 0 } }', undefined],
  ['.roadMap { content: "}"; .guide { top: 0 } } /* .guide {} */', undefined],
  ['.guide {}', '".guide" is a bare word'],
  ['@media (width < 340px) { .roadMap, .guide {} }', '".guide" is a bare word'],
  ['@keyframes drop {}', '"@keyframes drop" is a bare word'],
  ['.MButton .roadMap {}', `".MButton" isn't named after its file`],
  ['.roadMapper {}', `".roadMapper" isn't named after its file`],
  ['.roadMap_title {}', '".roadMap_title" is declared in a/RoadMap.css, too'],
  ['main > h2 {}', '"main > h2" reaches every screen'],
])('the check of names reads %s', (css, fault) => {
  // The first sheet already owns .roadMap_title, which gives the duplicate case something to clash
  // with. The second sheet's file name is what makes .roadMap acceptable and .roadMapper not.
  const faults = styleNameFaults({ 'a/RoadMap.css': '.roadMap_title {}', 'b/SetupRoadMapView.css': css });
  expect(faults).toEqual(fault ? [expect.stringContaining(`b/SetupRoadMapView.css: ${fault}`)] : []);
});
