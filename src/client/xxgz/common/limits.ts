import { DateUtil } from '../../../shared/util/DateUtil';
import { LimitInfo, LimitInfos, limitStore } from '../../../store/LimitInfos';
import { MySession } from '../../core/MySession';

/*
 * What may not drive where. The city answers for one date with up to four tables, each the text of a JSON
 * object: what each tail digit may pass, which digits each river crossing bars, the road works, and a note
 * for each crossing.
 */

/** The answer for a date (yyyy-MM-dd), if it was asked for today: the city changes its mind overnight. */
export function findLimits(queryDate: string): readonly string[] | null {
  return loadToday()?.infos.find((entry) => entry.queryDate === queryDate)?.info ?? null;
}

export function keepLimits(queryDate: string, info: string[]): void {
  const record = loadToday() ?? new LimitInfos({ lastModified: new Date() });
  // Asked anew where the phone's clock shows another day than the server's.
  record.infos = record.infos.filter((entry) => entry.queryDate !== queryDate);
  record.infos.push(new LimitInfo({ queryDate, info }));
  currentStore().save(record);
}

/** For ten minutes after midnight still the last one: the server names the day, and the phone's clock may be fast. */
export const currentDay = () => DateUtil.formatDate(new Date(Date.now() - 600_000));

const currentStore = () => limitStore(MySession.getCurrentCity());

function loadToday(): LimitInfos | null {
  const record = currentStore().load();
  if (!record) return null;
  const isOfToday = DateUtil.formatDate(record.lastModified ?? new Date(0)) === DateUtil.formatDate(new Date());
  if (!isOfToday) currentStore().remove();
  return isOfToday ? record : null;
}

/** A table of texts by their names, in the city's order: the crossings and their notes. */
export function readLimitTexts(table: unknown): ReadonlyMap<string, string> {
  return new Map(entriesOf(table).map(([name, value]) => [name, plainText(value)]));
}

/** The city writes "null" where it has nothing to say. */
function plainText(value: unknown): string {
  const text = (typeof value === 'string' ? value : JSON.stringify(value)).replace(/["[\]]/g, '');
  return text === 'null' ? '' : text;
}

/** A table whose entries have fields of their own: the passages by tail digit, the road works by number. */
export function readLimitRecords(table: unknown): ReadonlyMap<string, ReadonlyMap<string, string>> {
  return new Map(entriesOf(table).map(([name, value]) => [name, readLimitTexts(value)]));
}

/** A missing table is an empty one, and so is one that can't be read. */
function entriesOf(table: unknown): [string, unknown][] {
  try {
    return Object.entries(typeof table === 'string' ? JSON.parse(table) : table);
  } catch {
    return [];
  }
}
