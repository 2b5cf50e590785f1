/*
 * Compares the files under public/images, at whatever depth, with the paths in the picture table;
 * both lists are sorted but not thinned out, so a path listed twice fails too.
 */
import { readdirSync } from 'node:fs';
import { join, relative } from 'node:path';
import { expect, test } from 'vitest';
import { readTables } from '../../scripts/pictures/tables.mjs';

test('each picture of a table is drawn, and each file has its row in one table', async () => {
  const { pictures } = await readTables();
  const files = readdirSync('public/images', { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => relative('public/images', join(parentPath, name)));
  expect(files.sort()).toEqual(pictures.map(({ path }) => join(path)).sort());
});
