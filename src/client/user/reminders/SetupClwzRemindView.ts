/*
 * Offers one of the kinds that SetupCarPlateDetailView lists, for the vehicle in
 * carPlateDetailParam; records() therefore builds a single record, and only a failed send opens a
 * dialog since tellsSuccess stays false.
 */
import { PushType } from '../../../shared/_enum/PushType';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import type { Reminder } from './ReminderSwitchView';
import { VehicleReminderView } from './VehicleReminderView';

/** Whether the user hears of new violations of the own vehicle. */
export class SetupClwzRemindView extends VehicleReminderView {
  protected override readonly reminders: readonly Reminder[] = [[PushType.电子警察, '车辆违法提醒']];

  override getTitle() {
    return '车辆违法';
  }

  override init() {
    this.setBackText('我');
    super.init();
  }

  protected override caption() {
    return sectionTitle('提醒');
  }
}
