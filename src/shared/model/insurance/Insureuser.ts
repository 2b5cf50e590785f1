import { any, bool, date, list, nullableInt, nullableLong, record, text } from '../../rpc/record';
import { Activityinfo } from './Activityinfo';
import { Org } from './Org';

/** An account manager of an insurance company. */
export class Insureuser extends record('com.kavru.mobile.shared.model.insurance.Insureuser/3681597993', {
  /** The featured activity, told in the manager's row of a list. */
  activityInfo: () => Activityinfo,
  activityInfos: list(() => Activityinfo),
  allCustomernum: text,
  createTime: date,
  displyName: text,
  /** Metres from the user. */
  distance: nullableLong,
  /** Whether the user can write to the manager. */
  enabled: bool,
  headMediapath: text,
  id: nullableInt,
  introduction: text,
  isValid: text,
  lastModified: date,
  lastOpenAppTime: date,
  org: () => Org,
  unread15: nullableInt,
  phoneNo: text,
  serviceCustomernum: text,
  unread18: list(any),
  type: text,
  updateTime: date,
}) {
  constructor(values?: Partial<Insureuser>) {
    super({ activityInfos: [], type: 'InsureUser', ...values });
  }

  /** `850M`, `1.3Km`; `0M` where the distance is not known. */
  distanceText(): string {
    const metres = this.distance ?? 0;
    return metres < 1000 ? `${metres}M` : `${Math.round(metres / 100) / 10}Km`;
  }
}
