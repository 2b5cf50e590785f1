/*
 * Words a violation for the analysis screens: its cost, a shortened explanation and the guide to
 * settling it. `isCamera` both splits the list's tabs and decides whether the cost names points.
 */
import { WflxEnum } from '../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../shared/model/WfxwDetailInfo';

const longestExplanation = 56;

const generalGuide = ['一般处理程序', '携带身份证、驾驶证、行驶证原件及复印件到违法所在地处理中心办理。'] as const;
const simpleGuide = [
  '简易处理程序',
  '·携带身份证、驾驶证、行驶证及银行卡到自助终端机办理。\n·银行卡无需开通网上支付，也可通过本手机app办理。',
] as const;

/** A capture without a fine is listed with the confirmed ones. */
export const isCamera = ({ recordKind }: WfxwDetailInfo) => recordKind?.trim() === WflxEnum.非现场违法事实.code;

export function costOf(violation: WfxwDetailInfo): string {
  const fine = `罚款${violation.fine ?? '-'}元`;
  return isCamera(violation) ? `扣${violation.points ?? '-'}分,${fine}` : fine;
}

export function shortExplanation(explanation: string | null): string {
  // Line breaks go first, so they don't count towards the limit: a text of 60 characters is cut to
  // 56 and gets three dots.
  const line = explanation?.replaceAll('\n', '') ?? '';
  return line.length < longestExplanation ? line : `${line.slice(0, longestExplanation)}...`;
}

/** How a violation is settled: a heavy one only at a counter. */
export function guideOf(violation: WfxwDetailInfo): readonly [title: string, steps: string] {
  const [fine, points] = [Number(violation.fine), Number(violation.points)];
  // A fine or points that can't be read as a number lead to the simple guide; null counts as 0.
  if (Number.isNaN(fine + points)) return simpleGuide;
  // A fine of 200 with 11 points is still simple; a fine of 201, or 12 points, is not.
  return fine > 200 || points >= 12 ? generalGuide : simpleGuide;
}
