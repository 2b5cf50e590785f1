import { bytesToHex } from '@noble/hashes/utils.js';
import { CBType } from '../../../shared/_enum/CBType';
import { ExpType } from '../../../shared/_enum/ExpType';
import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import { LinePoint } from '../../../shared/model/LinePoint';
import { settleBag } from '../../core/bag/bag';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { perUser } from '../../core/session/perUser';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import { Toast } from '../../core/ui/dialog/Toast';
import { worstAccuracy } from './fixRules';
import { type Drive, type RunHost, TrackRun } from './TrackRun';

/** Friends open the link at once: for the first minute they get the car's way more often. */
const fastPeriod = 10_000;
const slowPeriod = 60_000;
/** Metres; what is shorter earns no experience. */
const rewardedLine = 100;

/** After so many ms without a fix, the driver may have forgotten that friends see where he is. */
const longestAbsence = 900_000;
/** The last points are enough to judge the next one. With fewer than four, the track would count as young for ever. */
const pointsToKeep = 4;

interface SharingHost extends RunHost {
  readonly mapScreen: { onSharingStopped(isPositionLost: boolean): void } | null;
  whereNow(): LinePoint | null;
}

/** The trip whose link friends have: when the phone drops the page, the next page goes on with it. */
export const kept = perUser(() => ({ trip: null as Drive | null }), 'sharedTrip');

const upload = (piece: MyRoadLineInfo) => MyRPC.road().shareMyRoadLine(piece);

/** A trip that friends follow through its link: it goes to the server while it is driven. */
export class TripSharing extends TrackRun {
  declare protected readonly host: SharingHost;
  private timer = setInterval(() => this.onTick(), fastPeriod);
  private firstUploadMillis = Number.POSITIVE_INFINITY;
  private work: Promise<unknown> | null = null;

  /** An earlier page may have begun the trip. */
  constructor(host: SharingHost, begun?: Drive) {
    super(CBType.ShareMyRoadLineInfo, host, begun);
    if (begun) this.firstUploadMillis = Date.now();
  }

  /** Whether the server has the trip's first point, so that its link shows something. */
  begin(): Promise<boolean> {
    return this.occupy(this.uploadFirstShare());
  }

  stop(isPositionLost = false): void {
    if (!this.isRunning) return;
    this.reset();
    this.host.releaseWatch();
    this.host.mapScreen?.onSharingStopped(isPositionLost);
    if (this.userId !== null) this.uploadShareEnd().catch(console.error);
  }

  /** Drops the trip without another word to the server. */
  reset(): void {
    this.isRunning = false;
    clearInterval(this.timer);
    if (kept.trip !== this.drive) return;
    kept.trip = null;
    settleBag();
  }

  /** The link is on its way to friends. */
  keep(): void {
    kept.trip = this.drive;
    settleBag();
  }

  override add(point: LinePoint): void {
    if (Number(point.timestamp) - this.drive.lastFixMillis > longestAbsence) {
      this.askToGoOn();
      return;
    }
    super.add(point);
    this.drive.track.splice(0, this.drive.track.length - pointsToKeep);
  }

  /** Whoever knows the trip's name sees where the driver is: nobody but his friends may know it, or guess it. */
  protected override nameEnd(): string {
    return `_${bytesToHex(crypto.getRandomValues(new Uint8Array(16)))}`;
  }

  /** Until the driver answers, friends see his last place. A question that another screen has closed comes again. */
  private askToGoOn(): void {
    if (this.isOverdue) {
      this.stop();
      return;
    }
    if (MessageDialog.isShown) return;
    const goOn = () => {
      this.drive.lastFixMillis = this.host.driveTime();
    };
    const end = () => this.stop();
    Dialogs.confirm('系统提示', '是否还继续分享行程？', goOn, { ok: '继续', cancel: '结束' });
    MessageDialog.setCancelHandler(end).setBackHandler(end);
  }

  /** One upload at a time, so that no point is sent twice. */
  private async occupy<T>(work: Promise<T>): Promise<T> {
    this.work = work;
    try {
      return await work;
    } finally {
      this.work = null;
    }
  }

  private async uploadFirstShare(): Promise<boolean> {
    const isNamed = await this.requestLineName();
    if (!this.isRunning || !MySession.loginUser || !checkOnline() || !isNamed) return false;
    const where = this.host.whereNow();
    if (!this.track.length && where) {
      const { longitude, latitude, timestamp } = where;
      this.add(new LinePoint({ longitude, latitude, timestamp, accuracy: worstAccuracy }));
    }
    if (!this.track.length || !(await this.sendPiece(upload))) return false;
    this.firstUploadMillis = Date.now();
    return true;
  }

  private async onTick(): Promise<void> {
    if (MySession.loginUser && !this.work && checkOnline()) {
      if (this.isOverdue) this.stop();
      else if (this.drive.pending.length) await this.occupy(this.sendNewPoints());
    }
    if (!this.isRunning || Date.now() - this.firstUploadMillis <= slowPeriod) return;
    clearInterval(this.timer);
    this.timer = setInterval(() => this.onTick(), slowPeriod);
  }

  private async sendNewPoints(): Promise<void> {
    // Behind another app the phone may drop the page at any moment: the next page must not send these points again.
    if (await this.sendPiece(upload)) settleBag();
  }

  private async uploadShareEnd(): Promise<void> {
    const { line } = this.drive;
    await Promise.all([this.closeLine(), this.work]);
    if (this.track.length < 2 || !line.lineName || !(await this.sendPiece(upload))) return;
    // The server gives the experience to whoever is logged in by now, which may be another user.
    if (Number(line.distance) >= rewardedLine && MySession.getUserId() === this.userId) {
      await quietly(MyRPC.user().newExp(ExpType.ShareMyRoadLine.name));
    }
  }
}

function checkOnline(): boolean {
  if (!MyShellEventManager.isOnline) Toast.make('网络不给力', 3500).show();
  return MyShellEventManager.isOnline;
}
