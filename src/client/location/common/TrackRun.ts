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
import { MapGeolocation } from '../../core/map/MapGeolocation';
import { closingLeg, continuesTrack, linePointOf, metresBetween, secondsBetween } from './fixRules';

/** Stands for the user's id where nobody is logged in. */
export const guest = '游客';

const longestRun = 7_200_000;

/** What a run needs of the position service. */
export interface RunHost {
  /** Not null while the road map is shown. */
  readonly mapScreen: unknown;
  releaseWatch(): void;
}

/**
 * One drive that goes to the server piece by piece: recorded, or shared. Each drive is an object of its own, so
 * that a late answer for an earlier one can't touch it.
 */
export abstract class TrackRun {
  isRunning = true;
  /** Only its last point can still change its place. */
  readonly track: LinePoint[] = [];
  /** What is known of the whole line; its points and events travel in the pieces. */
  readonly line = new MyRoadLineInfo();
  readonly startMillis = Date.now();
  /** When the phone last knew where it was. */
  lastFixMillis = Date.now();
  protected readonly userId = MySession.getUserId();
  protected readonly host: RunHost;
  /** What the server hasn't got yet. */
  protected pending: LinePoint[] = [];
  private events: MyEventPointInfo[] = [];
  private readonly kind: string;

  /** The server counts the lines of each `kind`, user and day. */
  constructor(kind: (typeof CBType.values)[number], host: RunHost) {
    this.kind = kind.name;
    this.host = host;
  }

  abstract stop(isPositionLost?: boolean): void;

  /** Takes the point if it can be believed. */
  add(point: LinePoint): void {
    const { track, pending, line } = this;
    const last = track.at(-1);
    if (last && !continuesTrack(track, point)) return;
    this.onAccepted(point, last);
    // The phone's clock may have been set back.
    const behind = last && point.timestamp! < last.timestamp! ? 1 : 0;
    track.splice(track.length - behind, 0, point);
    pending.splice(Math.max(0, pending.length - behind), 0, point);
    if (last) line.distance = String(Number(line.distance) + metresBetween(last, point));
  }

  /** The user has reported something on the way. */
  markEvent(type: number, { lng, lat }: Point): void {
    this.events.push(new MyEventPointInfo({ lastModified: new Date(), type, lat, lng }));
  }

  /** Just before the point enters the track. */
  protected onAccepted(_point: LinePoint, _last: LinePoint | undefined): void {}

  /** A run that was forgotten ends by itself, but not under the user's eyes. */
  protected get isOverdue(): boolean {
    return Date.now() - this.startMillis > longestRun && !this.host.mapScreen;
  }

  /** Asks for the line's name unless it has one; false when it still has none. */
  protected async requestLineName(): Promise<boolean> {
    if (this.line.lineName) return true;
    const owner = `${this.userId ?? guest}_${DateUtil.format('yyyyMMdd', new Date())}`;
    const count = await quietly(MyRPC.road().getRoadLineNum(`${this.kind}_${owner}`));
    if (count) this.line.lineName ??= `${owner}_${String(count.value + 1).padStart(4, '0')}`;
    return this.line.lineName !== null;
  }

  /** Sends what the server hasn't got yet; after a failure it all goes with the next piece. */
  protected async sendPiece(call: (piece: MyRoadLineInfo) => Promise<unknown>): Promise<boolean> {
    const { line, track } = this;
    line.lastModified = new Date();
    line.startTime ??= track[0]?.timestamp ?? null;
    if (track.length > 1) line.timeLength = String(secondsBetween(track[0], track.at(-1)!));
    const piece = new MyRoadLineInfo({ ...line, appName: MobileConstants_.appName });
    piece.setEventPoints(this.events);
    piece.setLinePoints(this.pending);
    piece.allEventPoints = piece.linePoints = null;
    const sent = new Set([...this.pending, ...this.events]);
    if (!(await quietly(call(piece)))) return false;
    this.pending = this.pending.filter((point) => !sent.has(point));
    this.events = this.events.filter((event) => !sent.has(event));
    return true;
  }

  /**
   * Gives the line its end, and has to come before any wait: the car drives on. The last fix only adds to the distance:
   * it is no point of the line.
   */
  protected async closeLine(): Promise<void> {
    const { line, track } = this;
    if (!track.length) return;
    line.endTime = track.at(-1)!.timestamp;
    const fix = await MapGeolocation.getCurrentPosition({ maximumAge: 0, timeout: 2000 }).catch(() => null);
    const leg = fix ? closingLeg(track, linePointOf(fix)) : 0;
    if (leg) line.distance = String(Number(line.distance) + leg);
  }
}
