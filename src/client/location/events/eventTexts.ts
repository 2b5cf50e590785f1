/*
 * Turns a road event into the texts and addresses that the panels, the share sheet and the voice
 * player need. The functions keep no state, and missing types, times, counts and picture lists
 * have a fallback, so callers can pass an event as the server sent it.
 */
import { MobileConstants_ } from '../../../settings';
import type { RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import { DateUtil } from '../../../shared/util/DateUtil';
import { DateTimeUtil } from '../../core/util/DateTimeUtil';
import { StringUtil } from '../../core/util/StringUtil';
import { EventType } from './EventType';

export const titleOf = ({ type }: RoadEventInfo) => EventType.byCode(type)?.name ?? '';

export const timeText = (pattern: string, time: Date | null) => (time ? DateUtil.format(pattern, time) : '');

/** Roadworks take days, everything else minutes. */
export function durationText({ type, startTime, endTime }: RoadEventInfo): string {
  if (!startTime) return '';
  if (type === EventType.施工.code) {
    // The set merges equal days: roadworks that begin and end on the same day, or have no end,
    // show one date instead of the same date twice with 至 between.
    const days = [startTime, endTime ?? startTime].map((time) => timeText('yyyy年MM月dd日', time));
    return `时间：${[...new Set(days)].join('至')}`;
  }
  const start = timeText('MM月dd日 HH:mm', startTime);
  return endTime ? `${start}\n预估时长：${DateTimeUtil.minutesBetween(startTime, endTime)}分钟` : start;
}

/**
 * Above 10 the count is rounded down to tens: 10 stays `10`, 11 becomes `10+` and 37 becomes
 * `30+`. Null is shown as `0`.
 */
export const shareCountText = (count: number | null) =>
  count && count > 10 ? `${count - (count % 10)}+` : String(count ?? 0);

export function shareText(event: RoadEventInfo, appAddress: string): string {
  const { district, eventName, eventContent, startTime, endTime, type } = event;
  const what = [district, eventName, eventContent].filter(StringUtil.isNotEmpty).join('');
  // A missing time leaves its side empty, so an event that began on 1 March without an end gives
  // `(03.01-)`.
  const when = `(${timeText('MM.dd', startTime)}-${timeText('MM.dd', endTime)})`;
  const tail = type === EventType.违停.code ? '，有钱就是任性，这样停也不怕罚？下载' : '，小伙伴们尽量绕道而行。下载';
  return `${what}${titleOf(event)}${when}${tail}${MobileConstants_.appName}查看更多${appAddress}`;
}

const sizes = { full: 1, thumbnail: 2 };

/**
 * No list of ids gives no addresses. The ids are encoded because they become part of a query
 * string.
 */
export const picturesOf = ({ picBaseUrl, picids }: RoadEventInfo, size: keyof typeof sizes) =>
  (picids ?? []).map(
    (id) => `${picBaseUrl}/geteventpointimage?type=1&size=${sizes[size]}&src=${encodeURIComponent(id)}`,
  );

/**
 * A voice event carries the id of its recording as the first entry of `picids`.
 */
export const voiceOf = ({ picBaseUrl, picids }: RoadEventInfo) =>
  `${picBaseUrl}/geteventpointvoice?src=${encodeURIComponent(picids?.[0] ?? '')}`;
