import { nullableDouble, record, text } from '../rpc/record';

/** Reports an accident or calls for road rescue. */
export class UploadAccidentRequest extends record('com.kavru.mobile.shared.model.UploadAccidentRequest/3584403551', {
  carNumber: text,
  unset2: text,
  carType: text,
  carVin: text,
  /** The position and its address are set only when the position is known. */
  lat: nullableDouble,
  lng: nullableDouble,
  unset7: text,
  location: text,
  /** Both phone fields hold the one number that the user typed. */
  phone: text,
  phoneNo: text,
  unset11: text,
}) {}
