import { nullableInt, record, text } from '../rpc/record';

/** What a user is reminded of. */
export class UUserPushType extends record('com.kavru.mobile.shared.model.UUserPushType/1069', {
  /** 0 for one made on the phone. */
  Id: nullableInt,
  /** The vehicle that it is about; 0 when it is about the account. */
  InfoId: nullableInt,
  /** A code of `PushType`. */
  PushTypeId: text,
  /** 0 on, 1 off. */
  Status: nullableInt,
  UserId: nullableInt,
}) {
  /** The id doesn't count: the phone doesn't know it. */
  equals(other: UUserPushType): boolean {
    return (
      this.InfoId === other.InfoId &&
      this.PushTypeId === other.PushTypeId &&
      this.Status === other.Status &&
      this.UserId === other.UserId
    );
  }
}
