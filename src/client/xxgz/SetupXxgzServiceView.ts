import { shell } from '../../platform/shell';
import { ServiceConButton } from '../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import { limitRemindStore } from '../../store/LimitRemindInfo';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { replyMsgPanel } from '../core/chat/chatBox';
import type { ChatItem } from '../core/chat/chatItems';
import { type ServiceButton, ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { MySession } from '../core/MySession';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { loadLimitReminder } from './common/limitReminder';
import { currentDay } from './common/limits';
import { byAreaListParam } from './params';

/** The chat about driving restrictions, with what today's mean for the user's own vehicle. */
export class SetupXxgzServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.限行管制;

  /** Home may have stood open overnight, or have failed to get today's. */
  private day = todaysReminder().length ? currentDay() : null;

  override init(): void {
    super.init();
    const renew = () => this.renewReminder();
    renew();
    this.every(60_000, renew);
    this.atEnd(shell.listen('resume', renew));
  }

  /** Yesterday's rule goes at once. Until today's has come, each minute asks for it. */
  private async renewReminder(): Promise<void> {
    const day = currentDay();
    if (this.day === day) return;
    this.chat.update();
    await loadLimitReminder();
    this.chat.update();
    if (todaysReminder().length) this.day = day;
  }

  protected override storedItems() {
    return [...todaysReminder(), ...super.storedItems()];
  }

  protected override greet() {}

  protected override openService(button: ServiceButton) {
    if (button === ServiceConButton.施工管制) this.clientFactory.removeParams(byAreaListParam);
    super.openService(button);
  }

  protected override sendAdvice(text: string) {
    const { name } = this.service;
    // Once for the tap, and once more when the advice leaves.
    AnalyticsUtil.trackEventChecked(name, '点击', `${name}-意见反馈-(6)`);
    return super.sendAdvice(text);
  }
}

function todaysReminder(): ChatItem[] {
  const reminder = limitRemindStore(MySession.getCurrentCity(), MySession.getUserId(true)).load();
  if (!reminder?.info) return [];
  const { info, queryDate, showDate, lastModified } = reminder;
  const days = [lastModified && DateUtil.formatDate(lastModified), queryDate];
  if (!days.includes(DateUtil.formatDate(new Date()))) return [];
  const row = (time: string) => replyMsgPanel(info, time);
  return [{ id: 'restriction', time: DateTimeUtil.tryParseDateTime(showDate), group: 'talk', row }];
}
