import { html } from 'lit-html';
import { PushType } from '../../shared/_enum/PushType';
import { ReadStatus, type UPushMessage } from '../../shared/model/UPushMessage';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { handleFailure } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MessageDialog } from '../core/ui/MessageDialog';
import { PhoneView } from '../core/ui/PhoneView';
import { PullList } from '../core/ui/PullList';
import { richText } from '../core/ui/richText';
import { singleMsg } from '../core/ui/singleMsg';
import { updateLine } from '../core/ui/updateLine';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { HomePlace } from '../places';
import { remindDetailParam } from './params';

const pageSize = 5;

/** The reminders of one kind, the newest at the end. Who opens them has read them. */
export class SetupRemindDetailView extends PhoneView {
  private readonly list = new PullList({ older: () => this.loadReadMessages() });
  private messages = [...(this.param(remindDetailParam) ?? [])].sort(byTime);
  private readonly groupId = this.messages[0]?.groupId ?? null;
  /** When the messages were fetched. */
  private loadTime = this.messages[0]?.loadTime ?? new Date();
  private readonly deletedIds: string[] = [];

  override getTitle() {
    return '服务提醒';
  }

  override onLoad(): void {
    super.onLoad();
    // After a reload of the page nobody has chosen a kind.
    if (this.messages.length) this.markRead();
    else this.goToAfterSlide(new HomePlace('SetupRemindView'));
  }

  protected override content() {
    const time = DateTimeUtil.format('MM-dd HH:mm:ss', this.loadTime);
    const cards = this.messages.map((message) => this.card(message));
    return html`${this.list.show(cards.length ? [updateLine(time), ...cards] : [])}`;
  }

  private card(message: UPushMessage) {
    const { titleTemplate, contentTemplate, pushTypeId, pushTime } = message;
    return singleMsg({
      title: richText(titleTemplate),
      type: PushType.nameByCode(pushTypeId, MySession.loginUser?.pushTypeList),
      content: richText(contentTemplate),
      time: pushTime,
      onDelete: () => this.deleteMessage(message),
    });
  }

  private async markRead(): Promise<void> {
    const unread = this.messages.filter(({ readStauts }) => readStauts === ReadStatus.未读.code);
    const ids = unread.map(({ pushId }) => String(pushId));
    const marked = await MyRPC.user().updateMessageReadStatus(ids, ReadStatus.已读.code).then(done).catch(handleFailure);
    if (!marked) return;
  }
}
