/*
 * Keeps a user's consulting messages in one record and, besides, each complete message of four of
 * its lists in an item of its own. Loading reads the record first and then rebuilds two lists from
 * those single items. Both directions use the same tests for completeness and id, so they must
 * change together.
 */
import { codecOf, date, list, string } from './codec';
import { JSONSerializableBean } from './JSONSerializableBean';
import { standingAlone } from './standingAlone';
import { store } from './store';

const message = {
  content: string,
  id: string,
  title: string,
  createTime: date,
  lastOpenAppTime: date,
};

/** A message of a consulting screen. */
export class ServingMsgInfo extends JSONSerializableBean(message) {}

/** A message about an accident whose responsibility is settled from afar. */
export class YcdzServingMsgInfo extends JSONSerializableBean({ acid: string, acstatus: string, ...message }) {}

/** The messages of the consulting screens, one list for each service. */
export class LocalServingStore extends JSONSerializableBean({
  lastModified: date,
  lastOpenAppTime: date,
  clwzList: list(ServingMsgInfo),
  hljsList: list(ServingMsgInfo),
  jszList: list(ServingMsgInfo),
  xxgzList: list(ServingMsgInfo),
  ycdzList: list(YcdzServingMsgInfo),
}) {}

const servingStore = (userId: number) => store(LocalServingStore, `LocalServingStore${userId}`);
const messageCodec = codecOf(ServingMsgInfo);
/**
 * The name is the bare id, without user or list. A null id would become the name "null", which
 * `hasId` prevents for `clwzList`.
 */
const messageStore = ({ id }: ServingMsgInfo) => store(messageCodec, String(id));

const isComplete = ({ content, createTime }: ServingMsgInfo) => content !== null && createTime !== null;
const hasId = ({ id }: ServingMsgInfo) => id !== null;

export function loadServingStore(userId: number): LocalServingStore | null {
  return servingStore(userId).loadLong((record) => {
    record.clwzList = reread(record.clwzList, record.clwzList.filter(hasId));
    record.jszList = reread(record.jszList, record.jszList);
  });
}

/**
 * Messages that are incomplete or whose own item yields nothing drop out: of three with one found,
 * one remains. If none is found, the record's list stays as it was.
 */
function reread(all: ServingMsgInfo[], candidates: ServingMsgInfo[]): ServingMsgInfo[] {
  const found = candidates
    .filter(isComplete)
    .flatMap((message) => standingAlone(message, messageStore(message), 'id') ?? []);
  return found.length ? found : all;
}

export function saveServingStore(record: LocalServingStore, userId: number): boolean {
  const { clwzList, jszList, hljsList, xxgzList } = record;
  // `ycdzList` is left out and stands in the record alone; `messageCodec` has no place for its
  // `acid` and `acstatus`.
  const messages = [...clwzList.filter(hasId), ...jszList, ...hljsList, ...xxgzList].filter(isComplete);
  // `every` stops at the first message that fails to save, and the callback then returns false.
  return servingStore(userId).saveLong(record, () => messages.every((message) => messageStore(message).save(message)));
}
