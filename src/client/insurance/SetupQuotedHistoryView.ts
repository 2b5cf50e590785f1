import { html } from 'lit-html';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { LocalInsurePriceHistoryInfo, priceHistoryStore } from '../../store/LocalInsurePriceHistoryInfo';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { historyPanelParam } from './params';
import { QuoteHistory } from './QuoteHistory';

/** All the quotes that managers have sent to the user; those that the phone keeps also without a network. */
export class SetupQuotedHistoryView extends MyInsuranceUserView {
  private history = new QuoteHistory();
  private hasFailed = false;

  override getTitle() {
    return '历史报价';
  }

  override init(): void {
    this.setBackText('车辆保险');
    super.init();
  }

  protected override initForUser(): void {
    this.onNetwork({ onOnline: () => this.history.quotes?.length || this.load() });
    const kept = this.param(historyPanelParam);
    if (kept instanceof QuoteHistory && kept.quotes) {
      this.history = kept;
      return;
    }
    this.putParam(historyPanelParam, this.history);
    const stored = priceHistoryStore(this.userId).load()?.insurePriceResps;
    if (stored?.length) this.history.quotes = stored;
    if (this.checkOnline()) this.load();
    else this.history.quotes ??= [];
  }

  protected override userContent() {
    if (this.hasFailed && !this.history.quotes) return noDataWidget('加载失败', 'error', () => this.load());
    return html`${this.history.draw()}`;
  }

  private async load(): Promise<void> {
    this.hasFailed = false;
    this.draw();
    const quotes = await this.fetchQuotes();
    if (quotes) this.history.quotes = quotes;
    this.hasFailed = !quotes;
    this.draw();
  }

  private async fetchQuotes(): Promise<InsurePriceResp[] | undefined> {
    const { userId } = this;
    const found = await ask(MyRPC.insurance().getInsurePriceInfo(userId));
    if (!found?.value?.length) return found && [];
    const quotes = found.value;
    const ids = quotes.map(({ insureUid }) => insureUid);
    const managers = (await ask(MyRPC.insurance().getInsureUserByInsureidOrPhoneNo(userId, ids, '', 0, 0)))?.value;
    if (!managers?.length) return undefined;
    addManagers(quotes, managers);
    priceHistoryStore(userId).save(new LocalInsurePriceHistoryInfo({ insurePriceResps: quotes }));
    return quotes;
  }
}

/** The server gives a manager for each quote, in their order. Where it gives fewer, only the ids can tell. */
function addManagers(quotes: readonly InsurePriceResp[], managers: readonly Insureuser[]): void {
  for (const [at, quote] of quotes.entries()) {
    const manager = managers.length < quotes.length ? managers.find(({ id }) => id === quote.insureUid) : managers[at];
    if (!manager) continue;
    quote.insureName = manager.displyName;
    quote.insurePhone = manager.phoneNo;
    quote.imageUrl = manager.headMediapath;
  }
}
