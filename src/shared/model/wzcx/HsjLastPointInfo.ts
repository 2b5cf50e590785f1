import { double, record, text } from '../../rpc/record';

/** A position of the user's mirror, as the app shows and keeps it. */
export class HsjLastPointInfo extends record('com.kavru.mobile.shared.model.wzcx.HsjLastPointInfo/932456988', {
  address: text,
  mapPicUrl: text,
  /** In the map service's coordinates, as is `maplng`; `gpslat` and `gpslng` are the mirror's own. */
  maplat: double,
  maplng: double,
  carNo: text,
  /** yyyyMMddHHmmss */
  collecttime: text,
  gpslat: double,
  gpslng: double,
  summary: text,
}) {}
