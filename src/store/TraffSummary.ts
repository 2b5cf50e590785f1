import { date, list, plainDouble, plainInt, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** What the last query found for one vehicle. */
export class VehicleSummary extends JSONSerializableBean({
  /** Fines and late fees in yuan. */
  amount: plainDouble,
  count: plainInt,
  score: plainInt,
  hphm: string,
  /** When the inspection is due: yyyy-MM-dd HH:mm:ss, at times followed by ".0". */
  yxqz: string,
  lastModified: date,
}) {}

/** What is owed for the vehicles that a user has asked about. */
export class TraffSummary extends JSONSerializableBean({
  phoneno: string,
  lastModified: date,
  summarys: list(VehicleSummary),
}) {}

export const traffSummaryStore = (phoneno: string | null) =>
  store(TraffSummary, 'TraffSummary').of({ phoneno }, TraffSummary);
