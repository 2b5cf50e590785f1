import { date, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

/** The bank card that the user paid with last. */
export class CardnoSummary extends JSONSerializableBean({
  cardno: string,
  phoneno: string,
  lastModified: date,
}) {}

export const cardnoStore = (phoneno: string | null) =>
  store(CardnoSummary, 'CardnoSummary').of({ phoneno }, CardnoSummary);
