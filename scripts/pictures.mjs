// Draws the app's pictures and icons. Run by hand; what it draws is committed.
//
//   node scripts/pictures.mjs                       the pictures that are missing
//   node scripts/pictures.mjs help tile/btn-etc     also all of this table, and those whose path begins so
//
// Each feature has a table of its own, pictures/tables/<feature>.mjs, which may export:
//   pictures   a row each: path below public/images, size on the screen, shape and its colour (pictures/shapes.mjs),
//              then the icon, or one character, or a scene. Pictures of a list's rows are PNG: for each SVG file the
//              browser builds a document, which takes a cheap phone 12 ms.
//   scenes     functions that give SVG for a ground of w × h, made of pictures/parts.mjs
//   icons      for the screens' own markup; "name=icon" where the screen's word is the better one. They become the
//              feature's icons.ts, which loads with the feature. Core's load with the first screen: keep them few.
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { chromium } from 'playwright';
import { lines, shapes } from './pictures/shapes.mjs';
import { readTables } from './pictures/tables.mjs';
import { findBrowser } from './prepare.mjs';

const root = dirname(import.meta.dirname);
const folder = join(root, 'public/images');
/** Pixels of a PNG or JPG for one on the screen. */
const density = { png: 3, jpg: 2 };

const { pictures, icons } = await readTables();
const names = process.argv.slice(2);
const isCalled = ({ owner, path }, name) => owner === name || path.startsWith(name);
const unknown = names.filter((name) => !icons.has(name) && !pictures.some((picture) => isCalled(picture, name)));
if (unknown.length) throw new Error(`No table or picture is called ${unknown.join(', ')}`);

// Another machine's fonts draw other pixels: what nobody asked for stays as it is.
const due = pictures.filter(
  (picture) => !existsSync(join(folder, picture.path)) || names.some((name) => isCalled(picture, name)),
);
if (due.length) await draw(due);
writeIcons();

const known = new Set(pictures.map(({ path }) => join(folder, path)));
for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
  const file = join(entry.parentPath, entry.name);
  if (entry.isFile() && !known.has(file)) console.warn(`No table names ${relative(root, file)}`);
}

async function draw(wanted) {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const page = await browser.newPage();
    for (const picture of wanted) {
      const { path, w, h, shape, icon } = picture;
      const box = /plain|solid/.test(shape) ? await measure(page, icon) : undefined;
      const drawing = shapes[shape]({ ...picture, box });
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${drawing}</svg>\n`;
      const file = join(folder, path);
      const kind = path.split('.').at(-1);
      mkdirSync(dirname(file), { recursive: true });
      writeFileSync(file, kind === 'svg' ? svg : await photograph(page, svg, w, h, kind));
      console.log(path);
    }
  } finally {
    await browser.close();
  }
}

/** The space that the icon's lines take. */
function measure(page, icon) {
  return page.evaluate((d) => {
    const make = (name) => document.createElementNS('http://www.w3.org/2000/svg', name);
    const path = document.body.appendChild(make('svg')).appendChild(make('path'));
    path.setAttribute('d', d);
    const { x, y, width, height } = path.getBBox();
    return { x, y, width, height };
  }, lines(icon));
}

/** The drawing as the content of a PNG or JPG file. */
async function photograph(page, svg, w, h, kind) {
  const address = await page.evaluate(
    async ({ svg, width, height, type }) => {
      const image = new Image(width, height);
      image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
      await image.decode();
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      canvas.getContext('2d').drawImage(image, 0, 0, width, height);
      return canvas.toDataURL(type, 0.85);
    },
    { svg, width: w * density[kind], height: h * density[kind], type: kind === 'jpg' ? 'image/jpeg' : 'image/png' },
  );
  return Buffer.from(address.split(',')[1], 'base64');
}

/** The same list gives the same file on every machine, so only a changed list shows as a change. */
function writeIcons() {
  const files = [...icons].map(([owner, list]) => {
    const isCore = owner === 'core';
    const file = join(root, 'src/client', isCore ? 'core/ui' : owner, 'icons.ts');
    const text = [
      `// Written by scripts/pictures.mjs from scripts/pictures/tables/${owner}.mjs.`,
      `import { drawIcon } from '${isCore ? '.' : '../core/ui'}/drawIcon';`,
      ...(isCore ? [] : ["import { icon as coreIcon } from '../core/ui/icons';"]),
      '',
      'export const icon = {',
      ...(isCore ? [] : ['...coreIcon,']),
      ...list.map(({ name, icon }) => `${name}: drawIcon('${lines(icon)}'),`),
      '};',
    ];
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, text.join('\n'));
    return file;
  });
  execFileSync('npx', ['biome', 'format', '--write', ...files], { cwd: root });
}
