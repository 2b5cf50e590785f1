import { date, plainDouble, plainInt, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** What the user last learnt about a driving licence. */
export class JszSummary extends JSONSerializableBean({
  /** Not points: fines and late fees in fen. */
  score: plainDouble,
  count: plainInt,
  ljjf: plainInt,
  phoneno: string,
  sfzmhm: string,
  xm: string,
  yxqs: string,
  yxqz: string,
  zjcx: string,
  lastModified: date,
}) {}

export const jszSummaryStore = (phoneno: string | null) => store(JszSummary, 'JszSummary').of({ phoneno }, JszSummary);
