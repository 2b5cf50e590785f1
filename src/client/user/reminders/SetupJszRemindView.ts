import { PushType } from '../../../shared/_enum/PushType';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import { AccountReminderView } from './AccountReminderView';
import type { Reminder } from './ReminderSwitchView';

/** The reminders about the licence in two switches. */
export class SetupJszRemindView extends AccountReminderView {
  protected override readonly reminders: readonly Reminder[] = [
    [PushType.驾驶证到期审验],
    [PushType.驾驶证换证],
    [PushType.驾驶员违法, '驾驶证违法提醒'],
    [PushType.驾驶员违法缴款, '驾驶证违法办理提醒'],
    [PushType.驾驶证审验],
    [PushType.驾驶证满分],
    [PushType.驾驶证清分],
  ];

  override getTitle() {
    return '驾驶证';
  }

  override init() {
    this.setBackText('我');
    super.init();
  }

  protected override caption() {
    return sectionTitle('提醒');
  }

  /** Those that aren't shown follow a tap on the first switch. Without one they stay as they are stored. */
  protected override toggle(code: string): void {
    super.toggle(code);
    if (code !== PushType.驾驶员违法.code) return;
    for (const [kind, label] of this.reminders) if (!label) this.setOn(kind.code, this.isOn(code));
  }
}
