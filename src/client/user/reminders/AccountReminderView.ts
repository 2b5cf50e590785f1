import type { UUser } from '../../../shared/model/UUser';
import { MySession } from '../../core/MySession';
import { updateUser } from '../updateUser';
import { ReminderSwitchView } from './ReminderSwitchView';

const noVehicle = 0;

/** Reminders that are about no vehicle in particular. */
export abstract class AccountReminderView extends ReminderSwitchView {
  private atStart: readonly boolean[] = [];

  override init() {
    if (this.user) {
      const stored = this.user.pushTypes ?? [];
      const missing = this.records(this.user, noVehicle).filter(
        ({ PushTypeId }) => !stored.some((record) => record.PushTypeId === PushTypeId),
      );
      this.read(stored);
      updateUser({ pushTypes: [...stored, ...missing] });
    }
    this.atStart = this.reminders.map(([{ code }]) => this.isOn(code));
    super.init();
  }

  protected override save(user: UUser): void {
    if (this.reminders.every(([{ code }], at) => this.isOn(code) === this.atStart[at])) return;
    this.submit(this.records(user, noVehicle), null, (changed) => MySession.setLoginUser(changed));
  }
}
