/*
 * Plays voice reports, marks the playing one on the map and shows a panel with the remaining
 * seconds. `toggleVoice` first stops what is playing, then starts the new voice from the phone or
 * after a download. `playVoice` leads through timers to the panel and its countdown. A tap on the
 * panel, the back key, the end of the sound and the end of the countdown all finish in
 * `stopVoicePlayback`, which resets marker, timer and sound together.
 */
import './VoicePlayer.css';
import { html, nothing, render } from 'lit-html';
import type { Marker } from '../../../platform/map';
import { type Sound, shell } from '../../../platform/shell';
import type { RoadEventInfo } from '../../../shared/model/AllRoadInfo';
import { MyEventPointReleaseInfo } from '../../../shared/model/cb/MyEventPointReleaseInfo';
import { MyNativeProxy } from '../../core/MyNativeProxy';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { Toast } from '../../core/ui/dialog/Toast';
import { EventType, eventIcon } from './EventType';
import { voiceOf } from './eventTexts';

const playDelay = 300;
/** By then the player knows how long the voice is. */
const panelDelay = 1000;

/** Plays one voice report at a time: its marker shows that, and a panel counts down. */
export class VoicePlayer {
  readonly element = document.createElement('button');
  private playing: { readonly sound: Sound; readonly marker: Marker } | null = null;
  /**
   * Start, panel and countdown follow one another and share this one timer, so a single
   * `clearTimeout` stops the sequence at whatever step it is.
   */
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    this.element.className = 'VoicePlayer';
    this.element.hidden = true;
    this.element.addEventListener('click', () => this.stopVoicePlayback());
  }

  toggleVoice(event: RoadEventInfo, marker: Marker): void {
    // Has to be read before the stop, which clears `playing`. A second tap on the same marker thus
    // just stops the voice, while a tap on another one switches to it.
    const wasPlaying = this.playing?.marker === marker;
    this.stopVoicePlayback();
    if (wasPlaying) return;
    // For an own voice report `picture` holds the recording's file. `loadOwnEvents` leaves out
    // voices without one.
    if (event instanceof MyEventPointReleaseInfo) this.playVoice(event.picture!, marker);
    else if (!MyShellEventManager.isOnline) Toast.make('网络不好，请检查网络', 2000).show();
    else MyNativeProxy.downloadVoiceFile(voiceOf(event), (source) => this.playVoice(source, marker));
  }

  /**
   * May be called when nothing plays: the marker and the sound are then skipped, and the panel
   * stays hidden.
   */
  stopVoicePlayback(): void {
    const { playing } = this;
    this.playing = null;
    this.element.hidden = true;
    clearTimeout(this.timer);
    playing?.marker.setIcon(eventIcon(EventType.语音.marker));
    playing?.sound.release();
  }

  /** True when the key has stopped a voice, and so is used up. */
  takeBackKey(): boolean {
    if (this.element.hidden) return false;
    this.stopVoicePlayback();
    return true;
  }

  private playVoice(source: string, marker: Marker): void {
    // A phone may tell a failure before it has handed the player over.
    const end = () => queueMicrotask(() => this.playing === playing && this.stopVoicePlayback());
    // `end` compares with this very object, so a late message from an earlier sound can't stop the
    // one that plays now.
    const playing = { marker, sound: shell.openSound(source, end, end) };
    this.playing = playing;
    marker.setIcon(eventIcon('images/2.0/lsh/bofangztB.png'));
    this.timer = setTimeout(() => {
      // The sound starts 300 ms after `playVoice`, and the panel follows 1000 ms later, 1300 ms in
      // all. Stopping earlier clears the timer, so neither happens.
      this.timer = setTimeout(() => this.showVoicePanel(Math.round(playing.sound.duration)), panelDelay);
      playing.sound.play();
    }, playDelay);
  }

  private showVoicePanel(duration: number): void {
    this.element.hidden = false;
    // Without a known length the panel shows no time and doesn't count down; the voice then ends
    // by the player's message or by the user.
    if (duration > 0) this.countDown(duration);
    else this.draw(null);
  }

  private countDown(seconds: number): void {
    this.draw(seconds);
    // A start value of 2 shows 00:02, 00:01 and 00:00 for a second each, then stops the playback
    // even if the player has sent no message.
    this.timer = setTimeout(() => (seconds ? this.countDown(seconds - 1) : this.stopVoicePlayback()), 1000);
  }

  private draw(seconds: number | null): void {
    render(
      html`<span class="VoicePlayer_waves"><i></i><i></i><i></i></span>播报路况
        ${seconds === null ? nothing : html`<time>00:${String(seconds).padStart(2, '0')}</time>`}`,
      this.element,
    );
  }
}
