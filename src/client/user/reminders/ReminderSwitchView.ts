import './ReminderSwitchView.css';
import { html } from 'lit-html';
import type { UUser } from '../../../shared/model/UUser';
import { UUserPushType } from '../../../shared/model/UUserPushType';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { perUser } from '../../core/session/perUser';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MemberView } from '../MemberView';

/** A kind of reminder and the label of its switch; one without a label isn't shown. */
export type Reminder = readonly [kind: { readonly code: string }, label?: string];

const on = 0;
const off = 1;
/** What was sent and isn't answered yet. */
const leaving = perUser(() => ({ records: [] as readonly UUserPushType[] }));

/** Switches for reminders. There is no button to save them: they are sent when the screen is left. */
export abstract class ReminderSwitchView extends MemberView {
  /** In the order in which they are sent. */
  protected abstract readonly reminders: readonly Reminder[];
  protected readonly tellsSuccess: boolean = false;
  protected readonly user = MySession.loginUser;
  /** By code; a reminder that nobody has switched is on. */
  private readonly states = new Map<string | null, boolean>();

  override stop() {
    super.stop();
    // Nothing goes out in the name of a user who has left.
    if (this.user && this.user.userId === MySession.getUserId()) this.save(this.user);
  }

  /** What was switched before a reload counts for this alone. */
  protected get subject(): string {
    return '';
  }

  /** Stands above the switches. */
  protected abstract caption(): unknown;

  protected abstract save(user: UUser): void;

  protected override content() {
    const row = ([{ code }, label]: Reminder) => {
      const toggle = () => this.toggle(code);
      return html`<button
        role="switch"
        aria-checked=${this.isOn(code)}
        value=${this.isOn(code)}
        @click=${toggle}
        @refill=${toggle}
      >
        <span>${label}</span><i></i>
      </button>`;
    };
    return html`${this.caption()}
      <section class="card reminderSwitch" aria-label=${this.subject}>
        ${this.reminders.filter(([, label]) => label).map(row)}
      </section>`;
  }

  /** As the account has them, or will have them soon. */
  protected subscriptions(): UUserPushType[] {
    const { records } = leaving;
    const isOld = ({ InfoId, PushTypeId }: UUserPushType) =>
      records.some((record) => record.InfoId === InfoId && record.PushTypeId === PushTypeId);
    return [...(MySession.loginUser?.pushTypes ?? []).filter((record) => !isOld(record)), ...records];
  }

  /** Of two records about one kind the later one counts. */
  protected read(records: readonly UUserPushType[]): void {
    for (const { PushTypeId, Status } of records) this.setOn(PushTypeId, Status === on);
  }

  protected isOn(code: string): boolean {
    return this.states.get(code) ?? true;
  }

  protected setOn(code: string | null, isOn: boolean): void {
    this.states.set(code, isOn);
  }

  protected toggle(code: string): void {
    this.setOn(code, !this.isOn(code));
    this.draw();
  }

  /** The switches as they stand. */
  protected records({ userId }: UUser, InfoId: number | null): UUserPushType[] {
    return this.reminders.map(
      ([{ code }]) =>
        new UUserPushType({ Id: 0, UserId: userId, Status: this.isOn(code) ? on : off, InfoId, PushTypeId: code }),
    );
  }

  /** The outcome is told over the next screen. */
  protected submit(records: UUserPushType[], plate: string | null): void {
    const saved = MyRPC.user()
      .modifyUserPush(records, plate)
      .catch(() => null);
    leaving.records = [...leaving.records, ...records];
    quietly(saved, (user) => {
      leaving.records = leaving.records.filter((record) => !records.includes(record));
      if (!user) return Dialogs.alert('提醒设置', '更改提醒失败，请重试...');
      MySession.setLoginUser(user);
      if (this.tellsSuccess) Dialogs.alert('提醒设置', '更改提醒成功...');
    });
  }
}
