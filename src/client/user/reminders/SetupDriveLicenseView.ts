/*
 * Supplies six labelled kinds, a title and a caption with the masked licence number, and leaves
 * the switches and their sending to the base classes.
 */
import { PushType } from '../../../shared/_enum/PushType';
import { sectionTitle } from '../../core/ui/list/sectionTitle';
import { maskedLicenceNo } from '../common/masked';
import { AccountReminderView } from './AccountReminderView';
import type { Reminder } from './ReminderSwitchView';

/** The reminders about the licence, a switch for each. */
export class SetupDriveLicenseView extends AccountReminderView {
  /**
   * 驾驶证清分, which SetupJszRemindView lists as well, is absent, so the records built from this list
   * leave it out.
   */
  protected override readonly reminders: readonly Reminder[] = [
    [PushType.驾驶证到期审验, '驾驶证到期审验'],
    [PushType.驾驶证换证, '驾驶证换证提醒'],
    [PushType.驾驶员违法, '驾驶员违法提醒'],
    [PushType.驾驶员违法缴款, '驾驶员违法缴款'],
    [PushType.驾驶证审验, '驾驶证审验提醒'],
    [PushType.驾驶证满分, '驾驶证满分提醒'],
  ];
  protected override readonly tellsSuccess = true;

  override getTitle() {
    return '我';
  }

  protected override caption() {
    return sectionTitle(maskedLicenceNo(this.user?.licenceNo), { picture: 'images/user/04.png' });
  }
}
