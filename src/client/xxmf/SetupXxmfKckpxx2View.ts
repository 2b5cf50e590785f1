/*
 * Plays the form for the parties to an accident with the data of lessonCase. On init the names and
 * phones are filled in and the insurers are fetched; the insurer stays out of the form until that
 * list has come and holds a usual one. The next button leads to the third lesson without reading
 * the form.
 */
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { PhoneView } from '../core/ui/view/PhoneView';
import { onInsurersFailure, PartiesForm, usualInsurer } from '../location/common/PartiesForm';
import { companiesParam } from '../location/params';
import { LocationPlace, XxmfPlace } from '../places';
import { countLessonTap } from './countTap';
import { lessonCase } from './lessonCase';

/** The second lesson: who was involved. Whatever is typed or picked is for practice, and is forgotten. */
export class SetupXxmfKckpxx2View extends PhoneView {
  private readonly form = new PartiesForm();
  private hasInsurer = false;

  override getTitle() {
    return '当事人信息模拟';
  }

  override init(): void {
    super.init();
    for (const [at, { name, phone }] of lessonCase.parties.entries()) {
      this.form.parties[at].name.setText(name);
      this.form.parties[at].phone.setText(phone);
    }
    this.loadInsurers();
  }

  protected override content() {
    return this.form.content({
      insurers: this.hasInsurer ? [lessonCase.insurer] : [],
      responsibilities: ['全责', '次责'],
      onInsurer: () => this.hasInsurer && this.goTo(new LocationPlace('SetupSelectInsuranceView')),
      onResponsibility: () => this.goTo(new LocationPlace('SetupSelectResponseBilityView')),
      onNext: () => this.goOn(),
    });
  }

  private goOn(): void {
    countLessonTap('无以上情况-提交当事人信息', 192, 198);
    this.goTo(new XxmfPlace('SetupXxmfKckpxx3View'));
  }

  private async loadInsurers(): Promise<void> {
    // The request goes out only after 1000 ms, because query is handed to then as a function;
    // calling it here would send it at once.
    const pause = new Promise<void>((end) => this.after(1000, end));
    const query = () => MyRPC.accident().getInsuranceCompany(MySession.getCurrentRegionCode());
    const found = await ask(pause.then(query), {
      wait: true,
      fail: onInsurersFailure,
    });
    // A failed call, a null list and an empty one all end here: hasInsurer stays false, and a tap
    // on the insurer does nothing.
    if (!found?.value?.length) return;
    this.putParam(companiesParam, found.value);
    this.hasInsurer = usualInsurer(found.value) !== undefined;
    this.draw();
  }
}
