import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { studyGoesOnParam } from './params';

/** A label names the whole way to its button: this is the way to the phone check. */
export const phoneCheck = '确认驾驶证-确认车辆-验证手机号';

const count = (label: string) => AnalyticsUtil.trackEventChecked('学习减分', '点击', `学习减分-${label}`);

export const countTap = (way: string) => count(`学习减分-参与活动-${way}`);

/** A lesson's button has one number inside the study, and another outside. */
export function countLessonTap(way: string, inside: number, outside: number): void {
  if (clientFactory.getParam(studyGoesOnParam)) countTap(`${phoneCheck}-事故报案-${way}-(${inside})`);
  else count(`快撤快赔学习-${way}-(${outside})`);
}
