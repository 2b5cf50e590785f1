/*
 * Shows the service agreement as one article built from the chapters and clauses in
 * serviceAgreement. It also carries the text typed in the registration form through the visit, by
 * moving it from one param to another.
 */
import './SetupServeProtocolView.css';
import { html, type TemplateResult } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { PhoneView } from '../core/ui/view/PhoneView';
import { StringUtil } from '../core/util/StringUtil';
import { registerInputParam, serveProtocolParam } from './params';
import { type Clause, chapters, opening } from './serviceAgreement';

/**
 * Must have at least as many entries as there are chapters, since it is read by chapter index.
 */
const numerals = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一', '十二'];

/** What the users of the app agree to. */
export class SetupServeProtocolView extends PhoneView {
  override getTitle() {
    return '服务协议';
  }

  override init() {
    super.init();
    const typed = this.param(serveProtocolParam);
    // Handed over at the start, so it is in place however the user leaves. With nothing typed,
    // registerInputParam stays untouched.
    if (StringUtil.isNotEmpty(typed)) this.putParam(registerInputParam, typed);
  }

  protected override content() {
    const { appName } = MobileConstants_;
    return html`<article class="card serveProtocol selectable">
      <h2>${appName}软件许可及服务协议</h2>
      <p class="centered">【首部及导言】<br />欢迎您使用${appName}！</p>
      <p class="opening">${opening}</p>
      ${chapters.map(
        ([title, ...clauses], at) => html`<h3>${numerals[at]}、【${title}】</h3>
          ${numbered(clauses, at + 1)}`,
      )}
      <p class="centered">（正文完）</p>
    </article>`;
  }
}

/** Each clause on a line of its own: 1.1, 1.2; the points of a clause: 2.2.1, 2.2.2. */
function numbered(clauses: readonly Clause[], chapter: number | string): TemplateResult[] {
  return clauses.map((clause, at) => {
    // A clause is a text or a list that starts with its text. Flattening by one level treats both
    // alike: a plain text has no points, and points that are lists themselves stay whole for the
    // next call.
    const [text, ...points] = [clause].flat();
    // The second clause of chapter 2 gets 2.2, and this string is the chapter of its points, so
    // they become 2.2.1 and 2.2.2. A clause without points ends the recursion with an empty list.
    const number = `${chapter}.${at + 1}`;
    return html`<p>${number} ${text}</p>
      ${numbered(points, number)}`;
  });
}
