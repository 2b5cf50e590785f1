import type { JszRequest } from '../../../shared/model/JszRequest';
import type { JszResponse } from '../../../shared/model/JszResponse';
import type { QuerySurveilRequest } from '../../../shared/model/QuerySurveilRequest';
import type { QuerySurveilResponseV2 } from '../../../shared/model/QuerySurveilResponseV2';
import type { QueryViolationResponse } from '../../../shared/model/QueryViolationResponse';
import { totalsOf } from '../../../shared/model/TraffRecordsV2';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { CardnoSummary, cardnoStore } from '../../../store/CardnoSummary';
import { JszInputSummary, jszInputStore } from '../../../store/JszInputSummary';
import { JszSummary, jszSummaryStore } from '../../../store/JszSummary';
import { LastQueryOwner, lastQueryOwnerStore, lastQueryStore } from '../../../store/lastQueryStore';
import type { Store } from '../../../store/store';
import { TraffSummary, traffSummaryStore, VehicleSummary } from '../../../store/TraffSummary';
import { quietly } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { param } from '../../core/params';
import { isRealNameVerified } from '../../core/session/isRealNameVerified';
import { Toast } from '../../core/ui/dialog/Toast';
import { StringUtil } from '../../core/util/StringUtil';
import { TraffPlace } from '../../places';

/** Whose licence a request is about. */
type Owner = NonNullable<JszRequest['jszType']>;
const licenceRequestsParam = param<Partial<Record<Owner, JszRequest>>>(TraffPlace.key, 'SetupInputJszView');

/** The soldiers' and the armed police's licences begin with one of these. */
const military = /^[南北沈兰成济广参证后装海空]/;

const phoneNo = () => MySession.loginUser?.phoneNo ?? '';

function update<T extends { lastModified: Date | null }>(store: Store<T>, empty: new () => T, changes: Partial<T>): T {
  const record = Object.assign(store.load() ?? new empty(), changes, { lastModified: new Date() });
  store.save(record);
  return record;
}

/** What the phone keeps of a user's vehicles and licences, and the questions that many screens ask about them. */
export const TraffUtil = {
  loadTraffSummary: (): TraffSummary | null => traffSummaryStore(phoneNo()).load(),

  /** Keeps what a vehicle's violations come to. */
  saveTraffSummary({ hphm }: QuerySurveilRequest, { traffRecords, yxqz }: QuerySurveilResponseV2): TraffSummary {
    const records = traffRecords ?? [];
    const { points, amount } = totalsOf(records);
    const summarys = TraffUtil.loadTraffSummary()?.summarys ?? [];
    const known = summarys.find((summary) => summary.hphm === hphm);
    const summary = known ?? new VehicleSummary({ hphm });
    if (!known) summarys.push(summary);
    Object.assign(summary, { amount, count: records.length, score: points, yxqz, lastModified: new Date() });
    return update(traffSummaryStore(phoneNo()), TraffSummary, { summarys });
  },

  /** How many vehicles the user collects, without the user's own. */
  countCollectedVehicles(): number {
    const { vehicles } = MySession.loginUser ?? {};
    return (vehicles ?? []).filter((vehicle) => !isOwn(vehicle)).length;
  },

  isOwnVehicle: isOwn,

  ownVehiclesFirst: (vehicles: readonly UUserVehicleInfo[]): UUserVehicleInfo[] => [
    ...vehicles.filter(isOwn),
    ...vehicles.filter((vehicle) => !isOwn(vehicle)),
  ],

  /** The last vehicle query fills the form again: a user's for that user alone, a guest's for anybody. */
  loadQueryRequest(): QuerySurveilRequest | null {
    const request = lastQueryStore.load();
    const owner = lastQueryOwnerStore.load();
    // Without a word of its owner only the guests' form has made it for sure.
    const isOffered = owner ? owner.userid === null || owner.userid === MySession.getUserId() : !request?.enter;
    return isOffered ? request : null;
  },
  saveQueryRequest: (request: QuerySurveilRequest): QuerySurveilRequest => {
    request.lastModified = new Date();
    if (lastQueryOwnerStore.save(new LastQueryOwner({ userid: MySession.getUserId() }))) lastQueryStore.save(request);
    return request;
  },

  loadJszSummary: (): JszSummary | null => jszSummaryStore(phoneNo()).load(),
  removeJszSummary: (): void => jszSummaryStore(phoneNo()).remove(),

  saveJszSummary({ sfzmhm, xm, zjcx, ljjf, yxqs, yxqz }: JszResponse): JszSummary {
    return update(jszSummaryStore(phoneNo()), JszSummary, { sfzmhm, xm, zjcx, ljjf, yxqs, yxqz });
  },

  /** Keeps what a licence's violations come to, in fen. */
  saveJszViolationSummary({ jszh }: JszRequest, reply: QueryViolationResponse, amount: number): JszSummary {
    const count = reply.traffRecords?.length ?? 0;
    return update(jszSummaryStore(phoneNo()), JszSummary, { count, score: amount, sfzmhm: jszh });
  },

  /** The licence that was typed last. */
  loadJszInputSummary: (owner: Owner): JszInputSummary | null => jszInputStore(owner === 'me', phoneNo()).load(),
  saveJszInputSummary: ({ jszType, jszh, dabh }: JszRequest): JszInputSummary =>
    update(jszInputStore(jszType === 'me', phoneNo()), JszInputSummary, { jszh, dabh }),

  /** The licence that was asked for last in this run. */
  getLastJszRequest: (owner: Owner): JszRequest | null => clientFactory.getParam(licenceRequestsParam)?.[owner] ?? null,
  rememberJszRequest(request: JszRequest): void {
    const requests = clientFactory.getParam(licenceRequestsParam);
    clientFactory.putParam(licenceRequestsParam, { ...requests, [request.jszType ?? 'other']: request });
  },

  /** A user without a licence on the account gets the one of the request, once the server has agreed. */
  saveLicenceAndFileNo({ jszh, dabh }: JszRequest): void {
    const user = MySession.loginUser;
    if (!user || StringUtil.isNotEmpty(user.licenceNo)) return;
    // Nobody asked for it: a refusal is not worth a message.
    quietly(MyRPC.user().modifyJSZAndDABM(user.phoneNo, jszh, dabh), (answer) => {
      if (answer !== '0000') return;
      // Another answer may have replaced the user's record meanwhile.
      Object.assign(MySession.loginUser ?? user, { licenceNo: jszh, archiveNo: dabh });
      Toast.make('保存驾驶证和档案编号成功！', 2000).show();
    });
  },

  /** Short numbers pass: old licences have no check character. */
  isInvalidLicenceNo(licenceNo: string): boolean {
    if (military.test(licenceNo)) return !/^.字\d{8}$/.test(licenceNo);
    return licenceNo.length >= 15 && !StringUtil.isIdCardNumber(licenceNo);
  },

  /** The card that the user paid with last; empty when there is none. */
  loadBankCardNo: (): string => cardnoStore(phoneNo()).load()?.cardno ?? '',
  saveBankCardNo: (cardno: string): CardnoSummary =>
    update(cardnoStore(phoneNo()), CardnoSummary, StringUtil.isEmpty(cardno) ? {} : { cardno }),
};

/** Whether a vehicle belongs to the user. Before the police have matched the user with a licence nobody can tell. */
function isOwn({ jszh }: UUserVehicleInfo): boolean {
  return isRealNameVerified() && jszh !== null && jszh === MySession.loginUser!.licenceNo;
}
