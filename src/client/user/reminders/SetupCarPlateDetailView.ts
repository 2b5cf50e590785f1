/*
 * Gives VehicleReminderView three kinds with their labels and a caption; that base finds the
 * vehicle in carPlateDetailParam, reads its stored records and sends changes.
 */
import { PushType } from '../../../shared/_enum/PushType';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import type { Reminder } from './ReminderSwitchView';
import { VehicleReminderView } from './VehicleReminderView';

/** All reminders about one of the user's vehicles. */
export class SetupCarPlateDetailView extends VehicleReminderView {
  protected override readonly reminders: readonly Reminder[] = [
    [PushType.电子警察, '电子警察违法信息提醒'],
    [PushType.机动车报废, '机动车报废提醒'],
    [PushType.机动车检验有效期到期, '机动车检验提醒'],
  ];
  /**
   * submit() then confirms a change with a dialog; a failure is told either way.
   */
  protected override readonly tellsSuccess = true;

  override getTitle() {
    return '我';
  }

  protected override caption() {
    return sectionTitle(this.vehicle?.hphm ?? '', { picture: 'images/user/03.png' });
  }
}
