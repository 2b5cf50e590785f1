import { date, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** A city's self-service terminals; they hold for the day on which they were fetched. */
export class TerminalInfo extends JSONSerializableBean({
  /** The answer as it came: records joined by "@", their fields by "~". */
  infos: string,
  lastModified: date,
}) {}

export const terminalStore = (city: string | null) => store(TerminalInfo, 'TerminalInfo').of({ city });
