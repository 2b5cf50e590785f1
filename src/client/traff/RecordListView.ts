import './RecordListView.css';
import { html } from 'lit-html';
import { shell } from '../../platform/shell';
import { MyTransCode } from '../../shared/_enum/MyTransCode';
import type { TraffRecord } from '../../shared/model/TraffRecords';
import { DateUtil } from '../../shared/util/DateUtil';
import { ask } from '../core/calls';
import { PaidEvent } from '../core/events';
import { getFailureText, refusalCode } from '../core/MyAsyncCallback';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { PhoneView } from '../core/ui/view/PhoneView';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { present } from '../core/util/present';
import { UserPlace } from '../places';
import { listMessage } from './RecordList';

const loginEnded = [MyTransCode.登录超时.code, MyTransCode.登录密钥错误.code];

/** The violations of a vehicle or a licence. It tells a failed query in the place of its rows. */
export abstract class RecordListView<Reply extends { traffRecords: TraffRecord[] | null }> extends PhoneView {
  /** That there are no violations comes as a refusal with this code. */
  protected abstract readonly noneCode: string;
  protected abstract reply: Reply | null;
  private message: ReturnType<typeof listMessage> | null = null;
  private hasFailed = false;

  override init(): void {
    if (this.isDue) this.reply = null;
    super.init();
    this.setRightButtonText('历史违法', () => this.openHistory());
    this.on(PaidEvent, () => this.query());
    this.atEnd(shell.listen('resume', () => this.renew()));
    this.onNetwork({ onOnline: () => this.renew() });
  }

  /** Yesterday's rows go first, so that nobody begins a payment with them. What has failed is tried again. */
  private renew(): void {
    if (!this.hasFailed && !(this.reply && this.isDue)) return;
    this.reply = null;
    this.draw();
    this.query();
  }

  /**
   * The server has to be asked: late fees grow overnight. A guest's captcha has served once, and without a network old
   * rows are better than none.
   */
  protected get isDue(): boolean {
    const isOld = ({ day }: TraffRecord) => day !== DateUtil.today();
    const canRenew = MySession.loginUser !== null && MyShellEventManager.isOnline;
    return !this.reply || (canRenew && !!this.reply.traffRecords?.some(isOld));
  }

  protected abstract head(): unknown;
  protected abstract rows(): unknown;
  protected abstract openHistory(): void;
  /** Gives the call of the query. */
  protected abstract call(): Promise<Reply | null>;
  protected abstract onReply(reply: Reply): void;
  protected abstract onNone(): void;

  protected override content() {
    const { message } = this;
    const rows = this.reply ? this.rows() : waitingPanel;
    return html`<div class="column">
      ${this.head()} ${message ? html`<div class="recordList_message">${message}</div>` : rows}
    </div>`;
  }

  protected async query(): Promise<void> {
    // An ended login is told in the list's own words: to `ask` a failure is an answer.
    const outcome = await ask(Promise.allSettled([this.call().then(present)]), { wait: true, about: this });
    if (!outcome) return;
    const [result] = outcome.value;
    this.message = null;
    this.hasFailed = false;
    if (result.status === 'fulfilled') this.onReply(result.value);
    else this.onFailure(result.reason);
    this.draw();
  }

  private onFailure(failure: unknown): void {
    const code = refusalCode(failure) ?? '';
    const text = getFailureText(failure);
    if (code === this.noneCode) {
      this.message = listMessage(text, 'good-news');
      this.onNone();
      return;
    }
    this.message = listMessage(text, 'error', () => this.query());
    this.hasFailed = !loginEnded.includes(code.toUpperCase());
    if (this.hasFailed) return;
    MySession.setLoginUser(null);
    Dialogs.alert('未登录', text ?? '', () => this.goTo(new UserPlace('SetupLoginView')));
  }
}
