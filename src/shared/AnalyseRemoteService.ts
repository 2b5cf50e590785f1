import { WfxwDetailInfo } from './model/WfxwDetailInfo';
import { hashMap, list, text } from './rpc/record';
import { always, method, service } from './rpc/service';

const unused = always(text, null);
const rows = list(hashMap(text));

export const AnalyseRemoteService = service('AnalyseRemoteService', 'analyse', 'CB8FEB9DEA9ABD589EC2991ACEDF9386', {
  /** City name; rows of "wfdz", "counts", "gpsCity". */
  queryGfwtAddress: method([text], rows),
  /** Category of `queryHighOccurTimes`; rows of "wfdz", "counts". */
  queryHighOccurAddress: method([unused, text], rows),
  /** Rows of "category", "counts". */
  queryHighOccurTimes: method([unused], rows),
  /** "酒驾" or "醉驾"; rows of "dates" ("MM-dd"), "counts". */
  queryJiuJiaStatistics: method([unused, text], rows),
  /** category, first and last row number from "1"; rows of "wfxw", "wfnr", "wfjfs", "fkje_dut" (yuan). */
  queryWfxwDetail: method([unused, text, text, text], rows),
  /** plate, plate type, first registration "yyyy-MM-dd" or null; answers the fines of each group. */
  queryWfxwDetailByHphm: method([unused, text, text, text], hashMap(list(() => WfxwDetailInfo))),
  /** Licence number; answers like `queryWfxwDetailByHphm`. */
  queryWfxwDetailByJszh: method([unused, text], hashMap(list(() => WfxwDetailInfo))),
  /** Group name of the fine; rows of "explanation". */
  queryWfxwExplanation: method([unused, text], rows),
});
