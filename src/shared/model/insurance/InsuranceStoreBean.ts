import { date, record, text } from '../../rpc/record';
import { AdviseComment } from '../AdviseComment';
import { UadviseComment } from '../UadviseComment';
import { Activityinfo } from './Activityinfo';
import { InsurePrice } from './InsurePrice';

/** An entry of the user's saved insurance list; `type` says which record it holds. */
export class InsuranceStoreBean extends record(
  'com.kavru.mobile.shared.model.insurance.InsuranceStoreBean/3916953712',
  {
    activityInfo: () => Activityinfo,
    address: text,
    adviseComment: () => AdviseComment,
    createTime: date,
    displayName: text,
    id: text,
    insurePrice: () => InsurePrice,
    lastModified: date,
    lastOpenAppTime: date,
    orgName: text,
    type: text,
    uadviseComment: () => UadviseComment,
  },
) {}
