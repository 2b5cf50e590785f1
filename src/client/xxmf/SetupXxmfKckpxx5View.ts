import './SetupXxmfKckpxx5View.css';
import { html } from 'lit-html';
import { PhoneView } from '../core/ui/view/PhoneView';
import { uploadedNotice } from '../location/common/caseNotice';
import { XxmfPlace } from '../places';
import { lessonCase } from './lessonCase';

/** The fourth lesson, in spite of its name: the photos are looked at. It leads on by itself. */
export class SetupXxmfKckpxx5View extends PhoneView {
  private seconds = 3;

  override getTitle() {
    return '取证审核模拟';
  }

  override init(): void {
    super.init();
    this.every(1000, () => this.tick());
  }

  protected override content() {
    return html`<div class="xxmfKckpxx5">
      ${uploadedNotice(lessonCase.id)}
      <p role="timer"><b>${this.seconds}</b>秒后自动跳转...</p>
    </div>`;
  }

  private tick(): boolean {
    this.seconds--;
    this.draw();
    if (this.seconds === 0) this.goToAfterSlide(new XxmfPlace('SetupXxmfKckpxx4View'));
    return this.seconds > 0;
  }
}
