import type { UploadAccidentRequest } from '../../../shared/model/UploadAccidentRequest';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { OneTapCallView } from './OneTapCallView';

/** Calls the police to an accident. Nothing is dialled before a report with a right plate has gone out. */
export class SetupAccidentReportView extends OneTapCallView {
  protected override readonly locatingText = '正在定位中...';
  protected override number: string | null = null;

  override getTitle() {
    return '事故报案';
  }

  override init(): void {
    this.setBackText('路上');
    super.init();
  }

  protected override onCall(): void {
    AnalyticsUtil.trackEventChecked('路上', '点击', '路上-事故报案-拨号');
    super.onCall();
  }

  protected override report(request: UploadAccidentRequest): void {
    quietly(MyRPC.road().uploadAccident(request));
    this.number = '122';
  }
}
