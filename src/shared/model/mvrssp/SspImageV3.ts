import { nullableDouble, nullableInt, nullableLong, record, text } from '../../rpc/record';
import { SspImage } from './SspImage';

/** A snapshot of the mirror and the road event that it shows. */
export class SspImageV3 extends record(
  'com.kavru.mobile.shared.model.mvrssp.SspImageV3/146475558',
  {
    city: text,
    /** yyyyMMddHHmmss */
    eventTime: text,
    /** The heading in degrees. */
    direction: nullableInt,
    district: text,
    lat: nullableDouble,
    lng: nullableDouble,
    photoId: text,
    imagePath: text,
    eventType: nullableInt,
    unread10: text,
    province: text,
    smallImagePath: text,
    userId: nullableLong,
    unread14: text,
  },
  SspImage,
) {}
