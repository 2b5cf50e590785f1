import type { Point } from '../../../platform/map';
import { MobileConstants_ } from '../../../settings';
import type { CBType } from '../../../shared/_enum/CBType';
import { MyEventPointInfo } from '../../../shared/model/cb/MyEventPointInfo';
import { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { DateUtil } from '../../../shared/util/DateUtil';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { isSleptOver, MapGeolocation } from '../../core/map/MapGeolocation';
import { isLoginUnknown } from '../../core/session/restoreLogin';
import { closingLeg, continuesTrack, isJump, legBetween, linePointOf, secondsBetween } from './fixRules';

/** Stands for the user's id where nobody is logged in. */
export const guest = '游客';

const longestRun = 7_200_000;

/** What a run needs of the position service. */
export interface RunHost {
  /** Not null while the road map is shown. */
  readonly mapScreen: unknown;
  /** In ms, as the clock, but it never goes back while something is driven. */
  driveTime(): number;
  releaseWatch(): void;
}

/** What is known of a drive: plain data, with which another page can go on. */
export interface Drive {
  /** Its points and events travel in the pieces. */
  readonly line: MyRoadLineInfo;
  readonly track: LinePoint[];
  /** What the server hasn't got yet. */
  pending: LinePoint[];
  events: MyEventPointInfo[];
  readonly startMillis: number;
  /** When the phone last knew where it was. */
  lastFixMillis: number;
}

const newDrive = (now: number): Drive => ({
  line: new MyRoadLineInfo({ distance: '0.0' }),
  track: [],
  pending: [],
  events: [],
  startMillis: now,
  lastFixMillis: now,
});

/**
 * One drive that goes to the server piece by piece: recorded, or shared. Each drive is an object of its own, so
 * that a late answer for an earlier one can't touch it.
 */
export abstract class TrackRun {
  isRunning = true;
  readonly drive: Drive;
  /** The remembered user's, as long as the server hasn't said who is logged in. */
  readonly userId = MySession.getUserId(isLoginUnknown());
  protected readonly host: RunHost;
  private readonly kind: string;

  /** The server counts the lines of each `kind`, user and day. */
  constructor(kind: (typeof CBType.values)[number], host: RunHost, drive = newDrive(host.driveTime())) {
    this.kind = kind.name;
    this.host = host;
    this.drive = drive;
  }

  get track(): readonly LinePoint[] {
    return this.drive.track;
  }

  abstract stop(isPositionLost?: boolean): void;

  /** Takes the point if it can be believed. */
  add(point: LinePoint): void {
    const { track, pending, line } = this.drive;
    this.drive.lastFixMillis = Number(point.timestamp);
    // A phone may begin with a place where it was long ago.
    if (track.length === 1 && isJump(track[0], point)) {
      track.length = pending.length = 0;
      line.startAddress = null;
    }
    const last = track.at(-1);
    if (last && !continuesTrack(track, point)) return;
    this.onAccepted(point, last);
    track.push(point);
    pending.push(point);
    if (last) line.distance = String(Number(line.distance) + legBetween(last, point));
  }

  /** The user has reported something on the way. */
  markEvent(type: number, { lng, lat }: Point): void {
    this.drive.events.push(new MyEventPointInfo({ lastModified: new Date(), type, lat, lng }));
  }

  /** Just before the point enters the track. */
  protected onAccepted(_point: LinePoint, _last: LinePoint | undefined): void {}

  /** Follows the number in the line's name. */
  protected nameEnd(): string {
    return '';
  }

  /** A run that was forgotten ends by itself, but not under the user's eyes. */
  protected get isOverdue(): boolean {
    return this.host.driveTime() - this.drive.startMillis > longestRun && !this.host.mapScreen;
  }

  /** Asks for the line's name unless it has one; false when it still has none. */
  protected async requestLineName(): Promise<boolean> {
    const { line } = this.drive;
    if (line.lineName) return true;
    const owner = `${this.userId ?? guest}_${DateUtil.format('yyyyMMdd', new Date())}`;
    const count = await quietly(MyRPC.road().getRoadLineNum(`${this.kind}_${owner}`));
    if (count) line.lineName ??= `${owner}_${String(count.value + 1).padStart(4, '0')}${this.nameEnd()}`;
    return line.lineName !== null;
  }

  /** Sends what the server hasn't got yet; after a failure it all goes with the next piece. */
  protected async sendPiece(call: (piece: MyRoadLineInfo) => Promise<unknown>): Promise<boolean> {
    const { drive } = this;
    const { line, track, pending, events } = drive;
    line.lastModified = new Date();
    line.startTime ??= track[0]?.timestamp ?? null;
    if (track.length > 1) line.timeLength = String(secondsBetween({ timestamp: line.startTime }, track.at(-1)!));
    const piece = new MyRoadLineInfo({ ...line, appName: MobileConstants_.appName });
    piece.setEventPoints(events);
    piece.setLinePoints(pending);
    piece.allEventPoints = piece.linePoints = null;
    const sent = new Set([...pending, ...events]);
    if (!(await quietly(call(piece)))) return false;
    drive.pending = drive.pending.filter((point) => !sent.has(point));
    drive.events = drive.events.filter((event) => !sent.has(event));
    return true;
  }

  /**
   * Gives the line its end, and has to come before any wait: the car drives on. The last fix only adds to the distance:
   * it is no point of the line.
   */
  protected async closeLine(): Promise<void> {
    const { line, track } = this.drive;
    if (!track.length) return;
    line.endTime = track.at(-1)!.timestamp;
    const since = Date.now();
    const fix = await MapGeolocation.getCurrentPosition({ maximumAge: 0, timeout: 2000 }).catch(() => null);
    const leg = fix && !isSleptOver(since) ? closingLeg(track, linePointOf(fix)) : 0;
    if (leg) line.distance = String(Number(line.distance) + leg);
  }
}
