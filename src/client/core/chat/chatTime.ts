import './chatTime.css';
import { html, nothing } from 'lit-html';
import { DateTimeUtil } from '../util/DateTimeUtil';

const relative = (time: Date | null) => (time ? DateTimeUtil.formatRelative(time) : '');

/** The time over a bubble or a news card: with the day unless it is today. */
export const bubbleTime = (time: Date | null) => relative(time).replace('昨天 ', '昨天  ');

/** The time over a pushed message: yesterday and the hour stand together. */
export const cardTime = (time: Date | null) => relative(time).replace('昨天 ', '昨天');

/** Stands above a row of a chat; one that closely follows another has none. */
export const timeText = (time: string) => (time ? html`<time class="chatTime">${time}</time>` : nothing);
