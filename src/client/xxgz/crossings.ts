import { MobileConstants_ } from '../../settings';
import { readLimitTexts } from './common/limits';

/** How the river's crossings stand on a date (yyyy-MM-dd). None where the city's answer says nothing of them. */
export function readCrossings(answer: readonly string[], date: string) {
  if (answer.length < 2) return undefined;
  const [table, notes] = [readLimitTexts(answer[1]), readLimitTexts(answer[3])];
  const names = MobileConstants_.crossings.split(/\s*,\s*/).filter(Boolean);
  // What the city names otherwise would all seem to be free.
  if (table.size && !names.some((name) => table.has(name))) return undefined;
  const rows = names.map((name) => {
    const [digits, time = ''] = (table.get(name) || '无$无').split('$');
    return { name, digits, time };
  });
  // The last crossing that bars any digits says what kind of day it is.
  const first = rows.flatMap(({ digits }) => digits.match(/^\d/) ?? []).at(-1);
  const rule = first === undefined ? '无须限行' : Number(first) % 2 ? '单号限行' : '双号限行';
  return {
    label: `今天是${date.slice(8, 10)}号,${rule}`,
    rows,
    notes: names.flatMap((name) => (notes.get(name) ? `${name}: ${notes.get(name)}` : [])),
  };
}
