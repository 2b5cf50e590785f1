/*
 * Shows one case with its photos and parties. The id comes from the params, and without one the
 * user goes back to the list. query() loads the case and starts the search for its place, which
 * arrives on its own and causes a second drawing.
 */
import type { AcInfo } from '../../shared/model/remoterespy/AcInfo';
import { ask } from '../core/calls';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { jpegAddress } from '../core/ui/photo/photoTile';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { YcdzPlace } from '../places';
import { placeOfCase, queryCase } from './cases';
import { caseDetail } from './common/caseDetail';
import { accidentIdParam } from './params';

/** One case, with the decision once there is one. */
export class RemoteResponsibilityView extends PhoneView {
  private readonly caseId = this.requiredParam(accidentIdParam('RemoteResponsibilityView'), () => this.toList());
  /**
   * The id can be asserted here because init() loads only when it isn't null.
   */
  private readonly found = new Fetched(
    () => this.query(this.caseId!),
    () => this.draw(),
    { failedText: '查询失败' },
  );
  private place = '';

  override getTitle() {
    return '快撤快赔详情';
  }

  override init(): void {
    super.init();
    this.takeBack(() => this.toList());
    if (this.caseId !== null) this.found.load();
  }

  protected override content() {
    return this.found.show((found) => {
      if (!found?.acInfo) return noDataWidget('无相关数据', 'not-found');
      // Photos without an image are left out, so no empty picture is drawn.
      const pictures = (found.acDetail ?? []).flatMap(({ img }) => (img ? [jpegAddress(img)] : []));
      return caseDetail(found.acInfo, { place: this.place, pictures });
    });
  }

  private toList(): void {
    this.goTo(new YcdzPlace('RemoteResponsibilityQueryView'));
  }

  private async query(caseId: string) {
    const answer = await ask(queryCase(caseId), { wait: '请稍后！' });
    // Only an answer that holds no value gets this alert; if there is no answer at all, it is not
    // shown.
    if (answer && !answer.value) Dialogs.alert('查询失败', '无相关数据');
    // Not awaited, so the case appears without waiting for the map service.
    if (answer?.value?.acInfo) this.findPlace(answer.value.acInfo);
    return answer;
  }

  private async findPlace(accident: AcInfo): Promise<void> {
    this.place = await placeOfCase(accident);
    this.draw();
  }
}
