/*
 * Keeps reminder switches that belong to the account as a whole, by filling in missing records and
 * submitting only real changes.
 */
import type { UUser } from '../../../shared/model/UUser';
import { updateUser } from '../updateUser';
import { ReminderSwitchView } from './ReminderSwitchView';

const noVehicle = 0;

/** Reminders that are about no vehicle in particular. */
export abstract class AccountReminderView extends ReminderSwitchView {
  override init() {
    if (this.user) {
      // If type 1 is stored and records gives 1 and 2, only 2 is added; the stored status of 1
      // stays.
      const stored = this.user.pushTypes ?? [];
      const missing = this.records(this.user, noVehicle).filter(
        ({ PushTypeId }) => !stored.some((record) => record.PushTypeId === PushTypeId),
      );
      updateUser({ pushTypes: [...stored, ...missing] });
      this.read(this.subscriptions());
    }
    super.init();
  }

  protected override save(user: UUser): void {
    const known = new Map(this.subscriptions().map(({ PushTypeId, Status }) => [PushTypeId, Status]));
    const records = this.records(user, noVehicle);
    // A type not yet known has no status to match, so it gets submitted.
    if (records.every(({ PushTypeId, Status }) => known.get(PushTypeId) === Status)) return;
    this.submit(records, null);
  }
}
