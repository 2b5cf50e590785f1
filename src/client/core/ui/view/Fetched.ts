import type { nothing, TemplateResult } from 'lit-html';
import type { Answer } from '../../calls';
import { MyShellEventManager } from '../../MyShellEventManager';
import { noDataWidget } from '../list/noDataWidget';
import { waitingPanel } from './waitingPanel';

interface FetchedOptions<T> {
  /** What an earlier answer has left. */
  readonly known?: T | null;
  readonly failedText?: string;
  readonly offlineText?: string;
}

/**
 * What a screen can't show, or let the user change, before it has come. On its way, failed and here are three
 * states, and only the last one gives its value away: what hasn't come is never taken for empty.
 *
 *   private readonly sites = new Fetched(() => ask(MyRPC.clnj().getInspectionSites()), () => this.draw());
 *
 *   onLoad() { super.onLoad(); this.sites.load(); }
 *   content() { return this.sites.show((sites) => html`…`); }
 */
export class Fetched<T> {
  private answer: Answer<T> | undefined;
  private state: 'rest' | 'loading' | 'offline' | 'error' = 'rest';
  private readonly call: () => Promise<Answer<T> | undefined>;
  private readonly draw: () => void;
  private readonly failedText: string;
  private readonly offlineText: string;

  /** `draw` runs at each change; the call tells the user of a failure, or leaves that to `show`. */
  constructor(
    call: () => Promise<Answer<T> | undefined>,
    draw: () => void,
    { known, failedText = '加载失败', offlineText = '网络不给力' }: FetchedOptions<T> = {},
  ) {
    this.call = call;
    this.draw = draw;
    this.failedText = failedText;
    this.offlineText = offlineText;
    if (known !== undefined && known !== null) this.answer = { value: known };
  }

  get isHere(): boolean {
    return this.answer !== undefined;
  }

  get isLoading(): boolean {
    return this.state === 'loading';
  }

  get value(): T | undefined {
    return this.answer?.value;
  }

  async load(): Promise<Answer<T> | undefined> {
    this.state = 'loading';
    this.draw();
    const answer = await this.call();
    this.answer = answer ?? this.answer;
    this.state = answer ? 'rest' : MyShellEventManager.isOnline ? 'error' : 'offline';
    this.draw();
    return answer;
  }

  /** Its content, or what stands in place of it: the waiting, or the offer of another try. */
  show<C extends TemplateResult | HTMLElement | string | typeof nothing>(content: (value: T) => C) {
    const { state } = this;
    if (state === 'offline') return noDataWidget(this.offlineText, state, () => this.load());
    if (state === 'error') return noDataWidget(this.failedText, state, () => this.load());
    return this.answer ? content(this.answer.value) : waitingPanel;
  }
}
