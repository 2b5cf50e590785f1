import { nothing } from 'lit-html';
import { PhoneView } from '../core/ui/view/PhoneView';
import { licenceCard, licenceStatus } from './licenceCard';
import { otherLicenceParam } from './params';

/** Another person's licence, as the form has just found it. Nothing of it is kept. */
export class SetupOtherJszView extends PhoneView {
  protected override swipeBack = false;
  private readonly licence = this.requiredParam(otherLicenceParam);

  override getTitle() {
    return '驾驶证';
  }

  protected override content() {
    const { licence } = this;
    return licence ? licenceCard(licence, licenceStatus(licence, '查询日期：', new Date())) : nothing;
  }
}
