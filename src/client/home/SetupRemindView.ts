/*
 * Draws one row for each group that has messages, with the number of unread ones and the first
 * message's preview. It keeps no messages itself: every draw reads the lists of
 * `MySession.loginUser`. If these aren't there yet when the view starts, it polls for them; a pull
 * on the list asks the server for unread ones and redraws. A tap passes the group's messages on as
 * a parameter and opens the detail view.
 */
import { html } from 'lit-html';
import { ReadStatus, type UPushMessage } from '../../shared/model/UPushMessage';
import { shownGroups } from '../../shared/model/UPushTypeGroup';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { PullList } from '../core/ui/list/PullList';
import { selectWidgetList } from '../core/ui/list/selectWidgetList';
import { richLines } from '../core/ui/richText';
import { PhoneView } from '../core/ui/view/PhoneView';
import { HomePlace, UserPlace } from '../places';
import { NoticeWidget } from './NoticeWidget';
import { remindDetailParam } from './params';
import { takeReplies } from './takeReplies';

/** The messages come with the login, or a little later. */
const [tick, patientTicks] = [500, 20];

/**
 * By group id. A group without an entry gets the `defalutremind` picture.
 */
const pictures: Readonly<Record<number, string>> = {
  2: 'violationservice',
  4: 'licenseservice',
  5: 'carservice',
  6: 'otherservice',
};
/**
 * By group name, unlike the pictures. A group whose name is not here opens without being tracked.
 */
const labels: Readonly<Record<string, string>> = {
  交通违法: 'remindIllegal',
  驾驶证: 'remindPassport',
  机动车: 'remindCar',
  其他: 'remindOther',
};

/** What the user was reminded of, a row for each kind. */
export class SetupRemindView extends PhoneView {
  private readonly list = new PullList({
    refresh: () => this.fetchMessages(),
    onRefresh: () => AnalyticsUtil.trackEventChecked('提醒', 'down', 'remindListSlide'),
  });
  private readonly notice = new NoticeWidget();

  override getTitle() {
    return '提醒';
  }

  override init(): void {
    takeReplies();
    super.init();
    if (!MySession.loginUser) this.goToAfterLoading(new UserPlace('SetupLoginView'));
    else if (!MySession.loginUser.unreadMessages) this.waitForMessages();
  }

  protected override content() {
    // `null` says that the messages have not come, an empty array from `rows` that they have and
    // no group has any.
    return html`${this.list.show(MySession.loginUser?.unreadMessages ? this.rows() : null)}${this.notice.element}`;
  }

  private rows() {
    // The `!` holds because `content` calls this only after finding `unreadMessages` on the user.
    const { unreadMessages, readMessages, pushTypeGroups } = MySession.loginUser!;
    // Unread ones go first, so the row's time and preview come from an unread message whenever the
    // group has one.
    const messages = [...(unreadMessages ?? []), ...(readMessages ?? [])];
    const rows = shownGroups(pushTypeGroups ?? []).flatMap(({ groupId, groupName }) => {
      const own = messages.filter((message) => message.groupId === groupId);
      if (!own.length) return [];
      const [{ pushTime, previewTemplate }] = own;
      // Of a time such as 2024-03-05 14:07:09, `slice(5, 16)` leaves 03-05 14:07.
      const row = {
        title: groupName ?? '',
        text: richLines(previewTemplate),
        picture: `images/remind/${pictures[groupId!] ?? 'defalutremind'}.png`,
        badge: own.filter(({ readStauts }) => readStauts === ReadStatus.未读.code).length,
        time: pushTime?.slice(5, 16),
        onTap: () => this.open(groupName ?? '', own),
      };
      return [row];
    });
    return rows.length ? [selectWidgetList(rows)] : [];
  }

  private waitForMessages(): void {
    let ticks = 0;
    MessageDialog.showLoading();
    // Looks every 500 ms and answers `false` once the messages are there, `true` until then.
    this.every(tick, () => {
      if (MySession.loginUser?.unreadMessages) {
        takeReplies();
        this.draw();
        MessageDialog.hide();
        return false;
      }
      // Reached after 20 ticks, that is 10 seconds. The exact comparison shows the dialog once,
      // though the polling goes on: messages that come later are still drawn, and the dialog is
      // hidden.
      if (++ticks === patientTicks) {
        MessageDialog.show('系统提示', '加载失败，请重试...')
          .setButtons(true, false)
          .setOkHandler(() => this.clientFactory.goBack());
      }
      return true;
    });
  }

  private async fetchMessages(): Promise<boolean | undefined> {
    let newCount = 0;
    const found = await ask(MyRPC.user().getPushMessage(0, 0, ReadStatus.未读.code, -1), {
      keep(messages) {
        // Rows are made by group id, so a message without one could never be shown. It is dropped
        // here and not counted as new either.
        const inGroups = (messages ?? []).filter(({ groupId }) => groupId !== null);
        newCount = MySession.loginUser?.appendPushMessages(inGroups).length ?? 0;
        takeReplies();
      },
    });
    // After a failure neither the notice nor the rows change.
    if (!found) return undefined;
    this.notice.showNewCount(newCount, new Date());
    this.draw();
    return true;
  }

  private open(name: string, messages: readonly UPushMessage[]): void {
    const label = labels[name];
    if (label) AnalyticsUtil.trackEventChecked('提醒', 'onclick', label);
    // Has to be put before going there: the detail view reads it while its fields are initialised.
    this.putParam(remindDetailParam, messages);
    this.goTo(new HomePlace('SetupRemindDetailView'));
  }
}
