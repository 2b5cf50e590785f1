import { WfxwDetailInfo } from './model/WfxwDetailInfo';
import { hashMap, list, text } from './rpc/record';
import { always, method, service } from './rpc/service';

const unused = always(text, null);
const rows = list(hashMap(text));

export const AnalyseRemoteService = service('AnalyseRemoteService', 'analyse', 'CB8FEB9DEA9ABD589EC2991ACEDF9386', {
  /** (city name) Rows of "wfdz", "counts", "gpsCity". */
  queryGfwtAddress: method([text], rows),
  /** (category of `queryHighOccurTimes`) Rows of "wfdz", "counts". */
  queryHighOccurAddress: method([unused, text], rows),
  /** Answers rows of "category", "counts". */
  queryHighOccurTimes: method([unused], rows),
  /** ("酒驾" or "醉驾") Rows of "dates" ("MM-dd"), "counts". */
  queryJiuJiaStatistics: method([unused, text], rows),
  /** (category, first and last row number from "1") Rows of "wfxw", "wfnr", "wfjfs", "fkje_dut" (yuan). */
  queryWfxwDetail: method([unused, text, text, text], rows),
  /** (plate, plate type, first registration "yyyy-MM-dd" or null) Answers the fines of each group. */
  queryWfxwDetailByHphm: method([unused, text, text, text], hashMap(list(() => WfxwDetailInfo))),
  /** (licence number) Answers like `queryWfxwDetailByHphm`. */
  queryWfxwDetailByJszh: method([unused, text], hashMap(list(() => WfxwDetailInfo))),
  /** (group name of the fine) Rows of "explanation". */
  queryWfxwExplanation: method([unused, text], rows),
});
