import { date, int } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** For which version of the app the user has seen the guide. */
export class WebVersion extends JSONSerializableBean({
  version: int,
  lastModified: date,
}) {}

export const webVersionStore = store(WebVersion, 'WebVersion');
