import { date, list, record } from '../rpc/record';
import { AdviseComment } from './AdviseComment';
import { InsuranceStoreBean } from './insurance/InsuranceStoreBean';
import { Insureuser } from './insurance/Insureuser';
import { NewsCardWidthArticle } from './NewsCardWidthArticle';
import { UadviseComment } from './UadviseComment';
import { UPushMessage } from './UPushMessage';

/** All that is new about one service. A missing or empty list leaves what the phone keeps as it is. */
export class AllServiceInfosByServiceType extends record(
  'com.kavru.mobile.shared.model.AllServiceInfosByServiceType/174560774',
  {
    adviseComments: list(() => AdviseComment),
    insuranceStores: list(() => InsuranceStoreBean),
    cards: list(() => NewsCardWidthArticle),
    unread4: date,
    /** The user's account manager. */
    insureuser: () => Insureuser,
    moreCards: list(() => NewsCardWidthArticle),
    pushMessages: list(() => UPushMessage),
    uadviseComments: list(() => UadviseComment),
  },
) {}
