import { any, nullableDouble, nullableInt, record, text } from '../rpc/record';

/** A road event that the user reports by photo or voice. It is posted as a form. */
export class UploadRequest extends record('com.kavru.mobile.shared.model.UploadRequest/3072573136', {
  city: text,
  datasource: text,
  district: text,
  eventcontent: text,
  /** yyyy-MM-dd HH:mm:ss */
  eventtime: text,
  lat: nullableDouble,
  lng: nullableDouble,
  /** The place: district and street. */
  name: text,
  /** A JPEG or a sound recording in Base64. */
  picture: text,
  province: text,
  remark: text,
  /** A code of `UploadType`. */
  type: nullableInt,
  userid: any,
}) {
  /** The names in the order in which a form gives them. */
  static readonly formFields: readonly (keyof UploadRequest)[] = [
    'name',
    'type',
    'eventtime',
    'eventcontent',
    'lng',
    'lat',
    'province',
    'city',
    'district',
    'datasource',
    'remark',
    'picture',
    'userid',
  ];
}

/** Says where the user was going, for a report without a description. */
export function headingToDirection(degrees: number) {
  if (degrees <= 45 || degrees > 315) return '由南向北';
  if (degrees <= 135) return '由西向东';
  return degrees <= 225 ? '由北向南' : '由东向西';
}
