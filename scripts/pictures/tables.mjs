/*
 * Reads the tables of all features into one list of pictures and a map from each owner to its
 * icons. Every module in the folder is imported in turn, its pictures are cut into rows and its
 * icons into words. A path may stand in one table only, since it names the file to write; a second
 * use throws and names both owners.
 */
import { readdirSync } from 'node:fs';
import { colours, shapes } from './shapes.mjs';

const folder = new URL('tables/', import.meta.url);
const camelCase = (name) => name.replace(/-(\w)/g, (_, letter) => letter.toUpperCase());

/** The pictures of all tables, and the icons by their owner. */
export async function readTables() {
  const pictures = new Map();
  const icons = new Map();
  for (const file of readdirSync(folder)) {
    const owner = file.replace('.mjs', '');
    const table = await import(new URL(file, folder).href);
    for (const row of table.pictures?.match(/\S.*/g) ?? []) {
      const picture = readRow(row, owner, table.scenes);
      const other = pictures.get(picture.path);
      if (other) throw new Error(`${picture.path} stands in the tables of ${other.owner} and ${owner}`);
      pictures.set(picture.path, picture);
    }
    if (table.icons) icons.set(owner, table.icons.match(/\S+/g).map(readIcon));
  }
  return { pictures: [...pictures.values()], icons };
}

function readRow(row, owner, scenes) {
  const [path, size, look, colour, icon] = row.split(/ +/);
  // 52x48 gives w = 52 and h = 48; a lone 40 gives a square.
  const [w, h = w] = size.split('x').map(Number);
  const [shape, tip] = look.split('@');
  const [main, soft, solid = main] = colours[colour] ?? [];
  const scene = scenes?.[icon];
  if (!shapes[shape] || !(shape === 'scene' ? scene : main)) {
    throw new Error(`Unknown shape, colour or scene in the table of ${owner}: ${row}`);
  }
  return { owner, path, w, h, shape, tip: tip?.split(',').map(Number), main, soft, solid, icon, scene };
}

/**
 * A plain arrow-left is kept as arrowLeft; back=arrow-left keeps the same icon as back.
 */
function readIcon(entry) {
  const [name, icon = name] = entry.split('=');
  return { name: camelCase(name), icon };
}
