import { nullableInt, record, text } from '../rpc/record';

/** A group of push messages. */
export class UPushTypeGroup extends record('com.kavru.mobile.shared.model.UPushTypeGroup/3009874818', {
  groupId: nullableInt,
  groupName: text,
}) {}

const hiddenGroup = 3;

/** The groups that a user gets to see, in the order of their ids. */
export function shownGroups(groups: readonly UPushTypeGroup[]): UPushTypeGroup[] {
  return groups
    .filter(({ groupId }) => groupId !== null && groupId !== hiddenGroup)
    .sort((a, b) => a.groupId! - b.groupId!);
}
