import { date, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The licence that was typed last. */
export class JszInputSummary extends JSONSerializableBean({
  /** The archive number. */
  dabh: string,
  jszh: string,
  phoneno: string,
  lastModified: date,
}) {}

/** The user's own licence and somebody else's are kept apart. */
export const jszInputStore = (isOwn: boolean, phoneno: string | null) =>
  store(JszInputSummary, isOwn ? 'MyJszInputSummary' : 'OtherJszInputSummary').of({ phoneno }, JszInputSummary);
