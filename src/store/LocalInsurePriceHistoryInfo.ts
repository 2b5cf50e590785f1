/*
 * Stores a user's insurance quotes as one record. The codec gives each field of a quote its stored
 * type, the record class wraps the list, and the store factory picks the item by user.
 */
import { InsurePriceResp } from '../shared/model/insurance/InsurePriceResp';
import { codec, date, list, plainInt, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { store } from './store';

const quote = codec(InsurePriceResp, {
  insureUid: plainInt,
  userId: plainInt,
  carNo: string,
  carType: string,
  createTime: string,
  id: string,
  imageUrl: string,
  insureName: string,
  insurePhone: string,
  isClientApply: string,
  isValid: string,
  items: string,
  mark: string,
  totalMoney: string,
  updateTime: string,
  lastModified: date,
  lastOpenAppTime: date,
});

/** The insurance quotes that a user was given, in the server's order. */
export class LocalInsurePriceHistoryInfo extends JSONSerializableBean({
  lastModified: date,
  lastOpenAppTime: date,
  insurePriceResps: list(quote),
}) {}

/**
 * The user id ends the item's name, so user 7 reads LocalInsurePriceHistoryInfo7 and no other
 * user's quotes.
 */
export const priceHistoryStore = (userId: number) =>
  store(LocalInsurePriceHistoryInfo, `LocalInsurePriceHistoryInfo${userId}`);
