import './RestrictionBanner.css';
import { html, render } from 'lit-html';
import { MobileConstants_ } from '../../../settings';
import { DateUtil } from '../../../shared/util/DateUtil';
import { LimitInfo, LimitInfos, limitStore } from '../../../store/LimitInfos';
import { ask, ignore } from '../../core/calls';
import { refusalCode } from '../../core/MyAsyncCallback';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { rootPanel } from '../../core/ui/root';
import { StringUtil } from '../../core/util/StringUtil';
import { readLimitTexts } from '../../xxgz/common/limits';
import { MyLocationInfo } from '../common/MyLocationInfo';

const letterWidth = 16;
const pixelsPerSecond = 60;

/** Where a plate with this tail digit may not drive; null when the city's answer doesn't say. */
export function restrictedAreas(tables: readonly (string | null)[], digit: string): string[] | null {
  if (tables.length <= 3) return null;
  return [...readLimitTexts(tables[1])].filter(([, rule]) => rule.split('$')[0].includes(digit)).map(([area]) => area);
}

/** Names the places that are barred today for the user's own vehicle. */
export class RestrictionBanner {
  readonly element = document.createElement('div');
  private isKnown = false;
  private asking: Promise<void> | null = null;

  constructor() {
    this.element.className = 'RestrictionBanner';
    this.element.hidden = true;
  }

  /** One question at a time. */
  requestServerDate(): void {
    // Whoever isn't logged in any more has no vehicle, and would only read again that the login has ended.
    if (!MySession.loginUser) return;
    this.asking ??= this.askServer().finally(() => {
      this.asking = null;
    });
  }

  /** In a garage nobody answers, and without a banner nothing seems to be barred. */
  askUntilKnown(): void {
    const { isOnline, isPaused } = MyShellEventManager;
    if (!this.isKnown && isOnline && !isPaused) this.requestServerDate();
  }

  private async askServer(): Promise<void> {
    const date = await ask(MyRPC.user().getCurrentDate().catch(ignore));
    if (date) await this.showRestrictionForDate(date.value || today());
  }

  /** What the phone has kept is shown at once, but never trusted without asking again. */
  private showRestrictionForDate(date: string): Promise<void> {
    const record = cityStore().load();
    const isOfToday = record?.lastModified && DateUtil.formatDate(record.lastModified) === today();
    const kept = isOfToday ? record.infos.find(({ queryDate }) => queryDate === date)?.info : undefined;
    if (kept) this.showRestrictionBanner(kept);
    return this.requestRestriction(date, kept !== undefined);
  }

  private async requestRestriction(queryDate: string, isKept: boolean): Promise<void> {
    let isRefused = false;
    const answer = await ask(MyRPC.user().getVehicleLimitLine2(queryDate, MobileConstants_.cityName), {
      fail(failure) {
        isRefused = refusalCode(failure) !== null;
      },
      // Not before the answer: without one, the next look needs what was kept.
      keep(info) {
        if (info?.length) cityStore().save(new LimitInfos({ infos: [new LimitInfo({ queryDate, info })] }));
        else cityStore().remove();
      },
    });
    if (answer?.value?.length) this.showRestrictionBanner(answer.value);
    else if (answer || !isKept) this.element.hidden = true;
    this.isKnown = isKept || isRefused || answer !== undefined;
  }

  private showRestrictionBanner(tables: readonly (string | null)[]): void {
    const digit = StringUtil.lastDigit(MySession.loginUser?.currentVehicle?.hphm);
    const text = digit ? restrictedAreas(tables, digit)?.join('、') : '';
    if (text === undefined) return;
    this.element.hidden = !text;
    const width = letterWidth * (text.length + 1);
    const running = html`<span class="RestrictionBanner_running" data-text=${text}
      style="animation-duration: ${width / pixelsPerSecond}s">${text}</span>`;
    render(
      html`<img src="images/2.0/lsh/jinzhi.png" width="33" height="33" alt="今日限行" />
        <p>${width > rootPanel.clientWidth - 68 ? running : text}</p>`,
      this.element,
    );
  }
}

const today = () => DateUtil.formatDate(new Date());
const cityStore = () => limitStore(MyLocationInfo.city);
