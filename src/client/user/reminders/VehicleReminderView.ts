/*
 * Ties the switches to one vehicle by its id, which each record carries as InfoId. init() must set
 * the vehicle before read(), since storedRecords() filters by it.
 */
import type { UUser } from '../../../shared/model/UUser';
import type { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { carPlateDetailParam } from '../params';
import { ReminderSwitchView } from './ReminderSwitchView';

/** The reminders about one vehicle. */
export abstract class VehicleReminderView extends ReminderSwitchView {
  protected vehicle: UUserVehicleInfo | null = null;

  override init() {
    // A guest goes to the login instead.
    if (this.user) this.vehicle = this.requiredParam(carPlateDetailParam);
    this.read(this.storedRecords());
    super.init();
  }

  protected override get subject() {
    return this.vehicle?.hphm ?? '';
  }

  protected override save(user: UUser): void {
    if (!this.vehicle) return;
    const stored = this.storedRecords();
    const records = this.records(user, this.vehicle.id);
    // With nothing stored the switches count as on: leaving all on sends nothing, one switched off
    // sends them all. Otherwise one record without an equal among the stored is enough.
    const isKnown = stored.length
      ? records.every((record) => stored.some((other) => other.equals(record)))
      : this.reminders.every(([{ code }]) => this.isOn(code));
    if (!isKnown) this.submit(records, this.vehicle.hphm);
  }

  private storedRecords() {
    return this.subscriptions().filter(({ InfoId }) => InfoId === this.vehicle?.id);
  }
}
