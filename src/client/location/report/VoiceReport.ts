import type { Recording } from '../../../platform/shell';
import { UploadType } from '../../../shared/_enum/UploadType';
import { DateUtil } from '../../../shared/util/DateUtil';
import { ask, ignore } from '../../core/calls';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { Toast } from '../../core/ui/dialog/Toast';
import { upload } from '../../core/uploads';
import { pointOf } from '../common/fixRules';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { keepOwnEvent, recordingsInUse, reporterId } from '../events/ownEvents';
import { startRecording } from './microphone';
import { markOnDrives, postFailedText, postingText, postReport } from './postReport';
import { RecordingLevel } from './RecordingLevel';
import { UploadSuccessPanel } from './UploadSuccessPanel';

const startDelay = 300;
const shortestSeconds = 2;
const longestSeconds = 15;

type Voice = Awaited<ReturnType<Recording['stop']>>;

interface Listener {
  onRecording(): void;
  /** The press has come to nothing, and the user has been told. */
  onNoMicrophone(): void;
  onStored(): void;
}

const tell = (text: string) => Toast.make(text, 2000).show();
const tellNoSound = () => tell('无法录音，请检查麦克风权限');

/** One press of the talk key: what is said while it is held becomes a report. Each press has a file of its own. */
export class VoiceReport {
  private readonly listener: Listener;
  private readonly level = new RecordingLevel();
  private readonly startTimer = setTimeout(() => this.startVoiceRecording(), startDelay);
  private secondTimer: ReturnType<typeof setInterval> | undefined;
  private isPressed = true;
  private seconds = 0;
  private recording: Recording | undefined;
  private voice: Promise<Voice | undefined> | undefined;

  constructor(listener: Listener) {
    this.listener = listener;
  }

  /** The finger is lifted. */
  async endVoiceGesture(): Promise<void> {
    if (this.seconds < shortestSeconds) {
      tell('录音时间太短');
      return this.cancel();
    }
    this.endPress();
    const voice = await this.stopRecording();
    if (!voice?.content) tellNoSound();
    const isKept = voice?.content && (await this.submitVoice(voice));
    this.finish(isKept ? undefined : voice);
  }

  async cancel(): Promise<void> {
    this.endPress();
    // Some phones have begun to record without saying so.
    if (!this.recording) MyNativeProxy.stopRecord(() => {});
    this.finish(await this.stopRecording());
  }

  private async startVoiceRecording(): Promise<void> {
    this.listener.onRecording();
    recordingsInUse.add(this);
    this.recording = (await startRecording().catch(ignore)) ?? undefined;
    // A browser first asks the user, who has to lift the finger for that.
    if (!this.isPressed) return this.finish(await this.stopRecording());
    if (!this.recording) {
      tellNoSound();
      this.listener.onNoMicrophone();
      return;
    }
    this.level.showRecordingLevel();
    this.secondTimer = setInterval(() => {
      if (++this.seconds === longestSeconds) this.stopRecording();
    }, 1000);
  }

  private endPress(): void {
    this.isPressed = false;
    clearTimeout(this.startTimer);
    this.level.hideRecordingLevel();
  }

  private async stopRecording(): Promise<Voice | undefined> {
    clearInterval(this.secondTimer);
    this.voice ??= this.recording?.stop().catch(() => undefined);
    return this.voice;
  }

  private finish(unwanted: Voice | undefined): void {
    if (unwanted?.address) MyNativeProxy.deleteFile(unwanted.address);
    recordingsInUse.delete(this);
  }

  /** True when the report stands on the map, which then needs its file. */
  private async submitVoice({ address, content }: Voice): Promise<boolean> {
    const noPosition = () => tell('定位超时，请稍后再试');
    const where =
      MyLocationInfo.whereNow() ?? (await ask(MyLocationInfo.locate(), { wait: postingText, fail: noPosition }))?.value;
    if (!where) return false;
    const point = pointOf(where);
    const eventtime = DateUtil.formatDateTime(new Date());
    const report = { type: UploadType.语音.code, point, eventcontent: '', eventtime, picture: content };
    let isKept = false;
    await upload(this, {
      name: '语音上报',
      wait: postingText,
      post: (nextStep) => postReport(report, nextStep),
      keep: (receipt) => {
        if (!receipt?.isAccepted) return tell(postFailedText);
        isKept = true;
        UploadSuccessPanel.show({ points: receipt.points });
        markOnDrives(report);
        keepOwnEvent({ ...point, type: report.type, picture: address, eventContent: '', userId: reporterId() });
        this.listener.onStored();
      },
      failed: postFailedText,
      tellFailure: tell,
    });
    return isKept;
  }
}
