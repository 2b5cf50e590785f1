import { nothing } from 'lit-html';
import type { RemoterespyResponseData } from '../../shared/model/remoterespy/RemoterespyResponseData';
import { ask } from '../core/calls';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { jpegAddress } from '../core/ui/photo/photoTile';
import { PhoneView } from '../core/ui/view/PhoneView';
import { YcdzPlace } from '../places';
import { placeOfCase, queryCase } from './cases';
import { caseDetail } from './common/caseDetail';
import { accidentIdParam } from './params';

/** One case, with the decision once there is one. */
export class RemoteResponsibilityView extends PhoneView {
  /** Null when there is nothing to be had. */
  private found: RemoterespyResponseData | null | undefined;
  /** After a failure. */
  private retry: (() => void) | undefined;
  private place = '';

  override getTitle() {
    return '快撤快赔详情';
  }

  override init(): void {
    super.init();
    const toList = () => this.goTo(new YcdzPlace('RemoteResponsibilityQueryView'));
    this.takeBack(toList);
    const caseId = this.requiredParam(accidentIdParam('RemoteResponsibilityView'), toList);
    if (caseId !== null) this.load(caseId);
  }

  protected override content() {
    const { found, place } = this;
    if (this.retry) return noDataWidget('查询失败', 'error', this.retry);
    if (found === undefined) return nothing;
    if (!found?.acInfo) return noDataWidget('无相关数据', 'not-found');
    const pictures = (found.acDetail ?? []).flatMap(({ img }) => (img ? [jpegAddress(img)] : []));
    return caseDetail(found.acInfo, { place, pictures });
  }

  private async load(caseId: string): Promise<void> {
    const fail = () => Dialogs.alert('查询失败', '无相关数据');
    const answer = await ask(queryCase(caseId), { wait: '请稍后！', fail });
    if (answer && !answer.value) fail();
    this.retry = answer ? undefined : () => this.load(caseId);
    this.found = answer?.value ?? null;
    this.draw();
    if (!this.found?.acInfo) return;
    this.place = await placeOfCase(this.found.acInfo);
    this.draw();
  }
}
