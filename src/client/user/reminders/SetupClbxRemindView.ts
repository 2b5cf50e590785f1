/*
 * Supplies the one kind and label that the inherited content() turns into a switch, along with
 * title and caption, and leaves reading and sending its state to the base classes.
 */
import { PushType } from '../../../shared/_enum/PushType';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import { AccountReminderView } from './AccountReminderView';
import type { Reminder } from './ReminderSwitchView';

/** Whether the user hears when the car insurance runs out. */
export class SetupClbxRemindView extends AccountReminderView {
  protected override readonly reminders: readonly Reminder[] = [[PushType.车险到期, '车险到期']];

  override getTitle() {
    return '车辆保险';
  }

  override init() {
    this.setBackText('我');
    super.init();
  }

  protected override caption() {
    return sectionTitle('提醒');
  }
}
