import { date, int, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** An accident whose first photos have opened a case with the police, while the others have yet to reach them. */
export class LocalOpenCase extends JSONSerializableBean({
  acId: string,
  userid: int,
  time: date,
}) {}

export const openCaseStore = store(LocalOpenCase, 'LocalOpenCase');
