/*
 * Draws the report bar and starts the user's reports from it. A key for a kind of event checks
 * network and position, then begins a `PhotoReport`. The talk key creates a `VoiceReport` on
 * `pointerdown`, keeps it in `press` and ends it when the finger lifts. Both reload the user's
 * markers through the host once a report is stored.
 */
import './LocationBottomGroup.css';
import { html, render } from 'lit-html';
import { UploadType } from '../../../shared/_enum/UploadType';
import { AnalyticsUtil } from '../../core/AnalyticsUtil';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { checkGps } from '../checkGps';
import type { MapHost } from '../MapHost';
import { pressImage } from '../pressImage';
import { type Kind, PhotoReport } from './PhotoReport';
import { VoiceReport } from './VoiceReport';

const kinds = [UploadType.拥堵, UploadType.事故, UploadType.施工, UploadType.违停];

/** What the report bar asks of the road map. */
export interface ReportHost extends MapHost {
  stopVoicePlayback(): void;
  reloadOwnEventMarkers(): void;
}

/** A long press would open the picture's menu, and a short one end in a tap on what lies below the bar. */
const prevent = (event: Event) => event.preventDefault();

/** The report bar: a key for each kind of event, and one to hold and talk. */
export class LocationBottomGroup {
  readonly element = document.createElement('div');
  private readonly host: ReportHost;
  private readonly hidePopups: () => void;
  /**
   * Set from an accepted `pointerdown` until `takePress` removes it; null means that no voice
   * report is being held.
   */
  private press: VoiceReport | null = null;

  constructor(host: ReportHost, hidePopups: () => void) {
    this.host = host;
    this.hidePopups = hidePopups;
    this.element.className = 'LocationBottomGroup';
    this.draw(false);
  }

  /** The bar closes: no `pointerup` will come from a finger that still holds the talk key. */
  reset(): void {
    // Cancels the recording instead of ending it as a lifted finger would. Without a press it
    // merely draws the key as released.
    this.takePress()?.cancel();
  }

  private draw(isRecording: boolean): void {
    const key = (kind: Kind) =>
      html`<button @click=${() => this.report(kind)}>${pressImage(kind.icon, kind.pressedIcon, 45)}${kind.name}</button>`;
    // Lifting the finger and losing the pointer end the press alike. If both events come, the
    // second finds no press and does nothing.
    const end = () => this.endPress();
    render(
      html`<div class="LocationBottomGroup_kinds">${kinds.map(key)}</div>
        <button class="LocationBottomGroup_talk" aria-pressed=${isRecording}
          @pointerdown=${(event: PointerEvent) => this.beginPress(event)} @pointerup=${end} @pointercancel=${end}
          @contextmenu=${prevent} @touchend=${prevent}>
          <img src="images/2.0/lsh/${isRecording ? 'mai02' : 'mai01'}.png" width="24" height="24" alt="" />
          ${isRecording ? '松开结束' : '按住说话'}
        </button>`,
      this.element,
    );
  }

  private report(kind: Kind): void {
    if (!checkOnline()) return;
    this.hidePopups();
    if (!checkGps('请打开GPS,上报事件需要知道您的精确位置')) return;
    new PhotoReport(this.host, kind, () => this.host.reloadOwnEventMarkers()).begin();
  }

  private beginPress({ currentTarget, pointerId }: PointerEvent): void {
    // The check of `press` comes first, so a second finger on the key starts no second recording
    // and brings up no dialog.
    if (this.press || !checkOnline() || !checkGps('上报录音需要知道您的位置，请打开GPS')) return;
    AnalyticsUtil.trackEventChecked('路上', '点击', '路上-语音上报-(101)');
    // With the pointer captured, `pointerup` reaches the key even if the finger has slid off it;
    // otherwise the recording would go on.
    (currentTarget as Element).setPointerCapture(pointerId);
    this.press = new VoiceReport({
      onRecording: () => {
        this.host.stopVoicePlayback();
        // The key changes to its recording look here and not on `pointerdown`, so it doesn't ask
        // the user to let go before the recording runs.
        this.draw(true);
      },
      onNoMicrophone: () => this.reset(),
      onStored: () => this.host.reloadOwnEventMarkers(),
    });
  }

  private endPress(): void {
    // Null when the press was refused or has been cancelled meanwhile; the popups then stay open.
    const press = this.takePress();
    if (!press) return;
    this.hidePopups();
    press.endVoiceGesture();
  }

  /**
   * Hands the press out once and forgets it, so it is either ended or cancelled, not both. The key
   * is drawn as released in either case.
   */
  private takePress(): VoiceReport | null {
    const { press } = this;
    this.press = null;
    this.draw(false);
    return press;
  }
}

/**
 * Tells the user about the missing network itself, so callers just return on false.
 */
function checkOnline(): boolean {
  if (!MyShellEventManager.isOnline) Dialogs.alert('系统提示', '请打开网络后再尝试');
  return MyShellEventManager.isOnline;
}
