import { readLimitRecords } from './common/limits';

/** What vehicles with one tail digit may do on a day. Each is empty where the city has nothing to say. */
export interface Passage {
  readonly permits: string;
  readonly prohibits: readonly { readonly road: string; readonly rule: string }[];
  readonly detours: readonly string[];
}

/** None where the city's answer lacks the digit. */
export function readPassage([table]: readonly string[], digit: string): Passage | undefined {
  const fields = readLimitRecords(table).get(digit);
  if (!fields) return undefined;
  const entries = (name: string) =>
    (fields.get(name) ?? '')
      .replace(/<br\/>|null/g, '')
      .split(',')
      .filter(Boolean);
  return {
    permits: (fields.get('permits') ?? '').replaceAll(',', '、'),
    prohibits: entries('prohibits').map((entry) => {
      const [road, ...rules] = entry.split('$');
      return { road, rule: rules.join('\n') };
    }),
    detours: entries('detouradvice'),
  };
}
