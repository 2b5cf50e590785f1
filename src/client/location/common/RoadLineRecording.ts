import { CBType } from '../../../shared/_enum/CBType';
import type { MyRoadLineInfo } from '../../../shared/model/cb/MyRoadLineInfo';
import type { LinePoint } from '../../../shared/model/LinePoint';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { MapApi } from '../../core/map/MapApi';
import { Toast } from '../../core/ui/dialog/Toast';
import { fillMotion, pointOf } from './fixRules';
import { type RunHost, TrackRun } from './TrackRun';

const uploadPeriod = 60_000;
/** Metres; what is shorter is no drive. */
const shortestLine = 100;
/** For sending the end of a drive. Meanwhile the next drive waits for its number. */
const [mostTries, tryPeriod] = [6, 10_000];

/** The server counts only the lines that it has: a drive that doesn't wait for the one before gets the same name. */
let lastEnd: Promise<unknown> = Promise.resolve();

const upload = (piece: MyRoadLineInfo) => MyRPC.road().uploadMyRoadLine(piece);

/** The user's own drive: what is new goes to the server every minute, the rest at the end. */
export class RoadLineRecording extends TrackRun {
  private readonly earlierEnd = lastEnd;
  private readonly timer = setInterval(() => this.onTick(), uploadPeriod);
  private work: Promise<unknown> | null = null;

  constructor(host: RunHost) {
    super(CBType.MyRoadLine, host);
    this.begin(() => this.requestLineName());
  }

  stop(): void {
    if (!this.isRunning) return;
    this.isRunning = false;
    clearInterval(this.timer);
    this.host.releaseWatch();
    if (this.userId !== null) lastEnd = this.uploadRoadLineEnd().catch(console.error);
  }

  protected override onAccepted(point: LinePoint, last: LinePoint | undefined): void {
    if (last) fillMotion(last, point);
    else if (MySession.loginUser) this.begin(() => Promise.all([this.requestLineName(), this.resolveStartAddress()]));
  }

  private onTick(): void {
    if (this.work) return;
    // A guest's drive goes nowhere, but the road conditions are given only for a line's name.
    if (!MySession.loginUser) this.begin(() => this.requestLineName());
    else if (!MyShellEventManager.isOnline) Toast.make('网络不给力', 3500).show();
    else if (this.isOverdue) this.stop();
    else this.begin(() => this.uploadNewPoints());
  }

  /** One thing at a time, so that no point is sent twice. */
  private begin(task: () => Promise<unknown>): void {
    const work = (this.work ?? this.earlierEnd)
      .then(task)
      .catch(console.error)
      .finally(() => {
        if (this.work === work) this.work = null;
      });
    this.work = work;
  }

  private async uploadNewPoints(): Promise<void> {
    if (!(await this.requestLineName()) || !this.isLongEnough || !this.drive.pending.length) return;
    await this.resolveStartAddress();
    if (this.isRunning) await this.sendPiece(upload);
  }

  private async uploadRoadLineEnd(): Promise<void> {
    await Promise.all([this.closeLine(), this.work ?? this.earlierEnd]);
    if (this.track.length < 2 || !this.isLongEnough) return;
    // A drive often ends in a garage: its last piece waits for the network. The phone says that it is online before
    // anything gets through, so one try isn't enough.
    for (let tries = 0; tries < mostTries; tries += Number(MyShellEventManager.isOnline)) {
      await whenOnline();
      if (await this.sendLastPiece()) return;
      await new Promise((resolve) => setTimeout(resolve, tryPeriod));
    }
  }

  private async sendLastPiece(): Promise<boolean> {
    if (!(await this.requestLineName())) return false;
    const [endAddress] = await Promise.all([streetAt(this.track.at(-1)!), this.resolveStartAddress()]);
    this.drive.line.endAddress = endAddress;
    return this.sendPiece(upload);
  }

  private async resolveStartAddress(): Promise<void> {
    this.drive.line.startAddress ??= await streetAt(this.track[0]);
  }

  private get isLongEnough(): boolean {
    return Number(this.drive.line.distance) >= shortestLine;
  }
}

export async function streetAt(point: LinePoint): Promise<string | null> {
  return (await MapApi.geocoderGetLocation(pointOf(point)))?.addressComponents.street ?? null;
}

function whenOnline(): Promise<void> {
  return new Promise((resolve) => {
    if (MyShellEventManager.isOnline) return resolve();
    const listener = {
      onOnline() {
        MyShellEventManager.removeNetworkListener(listener);
        resolve();
      },
    };
    MyShellEventManager.addNetworkListener(listener);
  });
}
