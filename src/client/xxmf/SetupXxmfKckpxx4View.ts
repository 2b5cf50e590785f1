/*
 * Shows a settled accident built from lessonCase, and decides where the lessons lead. Outside the
 * study the button opens the service chat. Inside it, the fine list is filed, and then the
 * violations open if a question is held from a passed quiz, or else the quiz. The flag
 * studyGoesOnParam tells the two cases apart.
 */
import { html } from 'lit-html';
import { AcInfo, AcStatus } from '../../shared/model/remoterespy/AcInfo';
import { DateUtil } from '../../shared/util/DateUtil';
import { mButton } from '../core/ui/form/mButton';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TraffPlace, XxmfPlace } from '../places';
import { caseDetail } from '../ycdz/common/caseDetail';
import { countLessonTap } from './countTap';
import { fileFineList } from './fileFineList';
import { lessonCase } from './lessonCase';
import { openQuiz } from './openQuiz';
import { questionParam, studyGoesOnParam } from './params';

/**
 * These codes must agree with the status and the status text below, which both put the blame on
 * the first party.
 */
const [fullyResponsible, notResponsible] = [1, 5];

/** The fifth lesson, in spite of its name: the decision. Inside the study it leads on to the quiz. */
export class SetupXxmfKckpxx4View extends PhoneView {
  override getTitle() {
    return '快撤快赔详情模拟';
  }

  /**
   * This relies on the place controller naming the next place already when stop runs. The quiz
   * sets the flag again if the user steps back out of it.
   */
  override stop(): void {
    super.stop();
    // Another look at the lesson before mustn't cost the user the study, and one more SMS.
    const staysInLessons = this.clientFactory.placeController.where?.view === 'SetupXxmfKckpxx3View';
    if (!staysInLessons) this.putParam(studyGoesOnParam, null);
  }

  protected override content() {
    const { id, place, pictures, insurer, parties } = lessonCase;
    const [own, other] = parties;
    const info = new AcInfo({
      acId: id,
      acTime: DateUtil.formatDate(new Date()),
      acStatus: AcStatus['定责完毕：甲方全责'].code,
      ...{ uName1: own.name, uMobile1: own.phone, insurer1: insurer, aC_Responsibility1: fullyResponsible },
      ...{ uName2: other.name, uMobile2: other.phone, insurer2: insurer, aC_Responsibility2: notResponsible },
    });
    return html`${caseDetail(info, { place, pictures, statusText: '定责完毕：甲全责' })}
      ${mButton('完成学习', () => this.finish())}`;
  }

  private finish(): void {
    countLessonTap('无以上情况-提交当事人信息-上传照片-完成学习', 194, 200);
    if (!this.param(studyGoesOnParam)) {
      this.goTo(new XxmfPlace('SetupXxmfServiceView'));
      return;
    }
    // This has to come before the quiz opens: the quiz looks for the 'study' mark in the fine
    // list, and without it sends the user back to the start.
    fileFineList();
    if (this.param(questionParam)) this.goTo(new TraffPlace('SetupQueryViolationsView'));
    else openQuiz();
  }
}
