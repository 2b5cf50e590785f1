/*
 * Builds, for one service and one side, the look-up that `Writer` and `Reader` use to turn values
 * into type signatures and signatures into readers. It walks the kinds of all arguments and
 * replies, follows records into their fields and parents, and keeps a reader only where the
 * service's table lets the opposite side send the type. Writing is checked value by value against
 * what this side may send. Each result is kept per service and side, so the walk happens once.
 */
import { AllRoadSpeedInfo, RoadSpeedEventInfo, RoadSpeedInfo } from '../model/AllRoadSpeedInfo';
import { ClaimCountsResponseData } from '../model/ClaimCountsResponseData';
import { MyEventPointReleaseInfo } from '../model/cb/MyEventPointReleaseInfo';
import { DrivingRecordInfo } from '../model/DrivingRecordInfo';
import { DrivingRecordInfoNew2 } from '../model/DrivingRecordInfoNew2';
import { EtcPaymentResp } from '../model/EtcPaymentResp';
import { EventPointReleaseInfo } from '../model/EventPointReleaseInfo';
import { OrderDetailNew } from '../model/hljs/OrderDetailNew';
import { SspImageV2 } from '../model/mvrssp/SspImageV2';
import { NewServiceInfoResponse } from '../model/NewServiceInfoResponse';
import { QuerySurveilResponse } from '../model/QuerySurveilResponse';
import { TerminalAddressLables } from '../model/TerminalAddressLables';
import { SerializationFailure } from './failures';
import { type Kind, kindOf, type RecordClass } from './record';
import { argumentKinds, replyKind, type Service } from './service';
import { type Side, typesSentBy } from './serviceTypes';
import { arrayOf, shortName } from './signatures';
import { WebTransException } from './WebTransException';
import type { Contents, Types } from './wire';
import {
  aList,
  foreignTypes,
  kindByValue,
  recordType,
  standardTypes,
  taggedList,
  typeOf,
  type WireType,
  wireType,
} from './wireTypes';

/** No method is declared to answer with these, but the server may put them into a list. */
export const otherRecords: readonly RecordClass[] = [
  AllRoadSpeedInfo,
  RoadSpeedEventInfo,
  RoadSpeedInfo,
  MyEventPointReleaseInfo,
  ClaimCountsResponseData,
  DrivingRecordInfo,
  DrivingRecordInfoNew2,
  EtcPaymentResp,
  EventPointReleaseInfo,
  OrderDetailNew,
  SspImageV2,
  NewServiceInfoResponse,
  QuerySurveilResponse,
  TerminalAddressLables,
];

/**
 * Kept apart by side, because the two ends of one service send and accept different types, and
 * both may run in one process, as in tests.
 */
const known = { app: new WeakMap<Service, Types>(), server: new WeakMap<Service, Types>() };

/** The types of a service as one side sees them. */
export function typesOf(service: Service, side: Side): Types {
  const types = known[side].get(service) ?? makeTypes(service, side);
  known[side].set(service, types);
  return types;
}

function makeTypes(service: Service, side: Side): Types {
  const sent = typesSentBy(side, service.entryName);
  const received = typesSentBy(side === 'app' ? 'server' : 'app', service.entryName);
  const readers = new Map<string, Contents['read']>();
  const records = new Set<RecordClass>();

  // Types that the table doesn't list are passed over silently here; only a text that really
  // contains one fails, in `toRead`. The walks below can therefore offer everything they meet,
  // arguments and replies alike.
  const learn = (signature: string, read: Contents['read']) => {
    if (received.has(shortName(signature))) readers.set(signature, read);
  };
  // The array is offered with every type, but stays only if the table has `X+` or `X[]`.
  const learnType = ([signature, contents]: WireType) => {
    learn(signature, contents.read);
    learn(arrayOf(signature), aList.read);
  };
  const learnKind = (kind: Kind<unknown>) => {
    if (kind.of) learnKind(kind.of());
    if (kind.name === 'enumeration') learnType(wireType(kind));
    if (kind.type) learnRecord(kind.type());
  };
  const learnRecord = (type: RecordClass) => {
    // Records may refer to one another or to themselves. Marking a record before its fields are
    // walked is what ends the recursion.
    if (records.has(type)) return;
    records.add(type);
    learnType(recordType(type));
    for (const like of Object.values(type.fields)) learnKind(kindOf(like));
    if (type.parent) learnRecord(type.parent);
  };

  for (const [signature, read] of Object.entries(foreignTypes)) learn(signature, read);
  for (const type of Object.values(standardTypes)) learnType(type);
  learnType(taggedList);
  for (const type of [WebTransException, ...otherRecords]) learnRecord(type);
  for (const method of Object.values(service.methods)) {
    for (const kind of [...argumentKinds(method), replyKind(method)]) if (kind) learnKind(kind);
  }

  return {
    toWrite(value, declared) {
      // The resolved kind is also handed back: `Writer.object` recognises equal texts by the kind
      // `text`, which a declared `any` would hide.
      const kind = declared.name === 'any' ? kindByValue(value) : declared;
      const [signature, contents] = typeOf(value, kind);
      if (!sent.has(shortName(signature)))
        throw new SerializationFailure(`${signature} isn't carried by ${service.entryName}`);
      return { signature, contents, kind };
    },
    toRead(signature) {
      const read = readers.get(signature);
      if (!read) throw new SerializationFailure(`The service doesn't give ${signature}`);
      return read;
    },
  };
}
