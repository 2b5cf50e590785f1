/*
 * Takes a short text from the user and sends it as feedback. Each input is copied into a field and
 * the page is drawn again, which moves the counter and switches the submit key on or off.
 * Submitting trims the text, checks its length and sends it.
 */
import './SetupAdviseView.css';
import { html } from 'lit-html';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';

const mostCharacters = 100;
const thanks = '感谢您的意见反馈!';

/** A short text to those who make the app. */
export class SetupAdviseView extends PhoneView {
  private text = '';

  override getTitle() {
    return '意见反馈';
  }

  protected override content() {
    const onInput = ({ target }: Event) => {
      this.text = (target as HTMLTextAreaElement).value;
      this.draw();
    };
    // The counter stops at the limit: 103 characters still being composed show as 100/100. The
    // textarea isn't given the field's value, as the element itself holds what was typed.
    return html`<label class="card advise_form">
        <span class="advise_count">${Math.min(this.text.length, mostCharacters)}/${mostCharacters}</span>
        <textarea
          maxlength=${mostCharacters}
          placeholder="请输入您的问题或建议（100字内）"
          aria-label="意见反馈"
          @input=${onInput}
        ></textarea>
      </label>
      <div class="advise_submit">
        <button class="primary" ?disabled=${StringUtil.isEmpty(this.text)} @click=${() => this.submit()}>提交反馈</button>
      </div>`;
  }

  private async submit(): Promise<void> {
    AnalyticsUtil.trackEventChecked('我', 'onclick', 'iFeedbackSubmit');
    // Trimming comes before the check, so 98 characters followed by four spaces pass, although
    // they are 102 in all.
    const text = StringUtil.trimToEmpty(this.text);
    // A text that the keyboard is still composing may be longer than the field allows.
    if (text.length > mostCharacters) {
      Dialogs.alert('系统提示', `字数不可超过100,当前字数是${text.length}`);
      return;
    }
    const sent = await send(() => MyRPC.user().advise(text, '其他'), {
      wait: '反馈意见发送中...',
      ifLeft: thanks,
    });
    // Going back is handed to the dialog, so that the thanks can be read before the page closes.
    if (sent) Dialogs.alert('系统提示', thanks, () => this.clientFactory.goBack());
  }
}
