import { ServiceConButton } from '../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import { ServiceConsultingView } from '../core/chat/ServiceConsultingView';
import { studyGoesOnParam } from './params';

/** The chat of the points study; its buttons open the study, and the lessons by themselves. */
export class SetupXxmfServiceView extends ServiceConsultingView {
  protected override readonly service = ServiceInfo.学习减分;
  protected override readonly preparations = new Map([
    [ServiceConButton.快撤快赔学习, () => this.putParam(studyGoesOnParam, null)],
  ]);
}
