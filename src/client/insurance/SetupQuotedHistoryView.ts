/*
 * Lists the user's quotes from three sources, tried in turn: the QuoteHistory left under
 * historyPanelParam, the quotes stored on the phone, and the server. A kept history ends
 * initForUser early, so nothing is loaded. Otherwise stored quotes can be drawn while the server
 * is asked, and its answer replaces them. The history object itself is what the parameter holds,
 * so quotes set on it later are seen there too.
 */
import { html } from 'lit-html';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { LocalInsurePriceHistoryInfo, priceHistoryStore } from '../../store/LocalInsurePriceHistoryInfo';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Fetched } from '../core/ui/view/Fetched';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { historyPanelParam } from './params';
import { QuoteHistory } from './QuoteHistory';

/** All the quotes that managers have sent to the user; those that the phone keeps also without a network. */
export class SetupQuotedHistoryView extends MyInsuranceUserView {
  private history = new QuoteHistory();
  private readonly answer = new Fetched(
    () => this.query(),
    () => this.draw(),
  );

  override getTitle() {
    return '历史报价';
  }

  override init(): void {
    this.setBackText('车辆保险');
    super.init();
  }

  protected override initForUser(): void {
    const kept = this.param(historyPanelParam);
    // A history whose quotes were never set is not reused; loading starts again.
    if (kept instanceof QuoteHistory && kept.quotes) {
      this.history = kept;
      return;
    }
    this.putParam(historyPanelParam, this.history);
    const stored = priceHistoryStore(this.userId).load()?.insurePriceResps;
    if (stored?.length) this.history.quotes = stored;
    this.answer.load();
  }

  protected override userContent() {
    const list = () => html`${this.history.draw()}`;
    // Stored quotes bypass answer.show, so they stay on the page when the query brings nothing.
    return this.history.quotes ? list() : this.answer.show(list);
  }

  private async query() {
    const quotes = this.checkOnline() ? await this.fetchQuotes() : undefined;
    // An empty array passes this check and replaces the stored quotes; only undefined leaves them
    // as they were.
    if (!quotes) return;
    this.history.quotes = quotes;
    return { value: quotes };
  }

  private async fetchQuotes(): Promise<InsurePriceResp[] | undefined> {
    // Read once, so that the save after both awaits goes to the user whose quotes were asked for.
    const { userId } = this;
    const found = await ask(MyRPC.insurance().getInsurePriceInfo(userId));
    // An answer without quotes gives [], no answer gives undefined.
    if (!found?.value?.length) return found && [];
    const quotes = found.value;
    const ids = quotes.map(({ insureUid }) => insureUid);
    const managers = (await ask(MyRPC.insurance().getInsureUserByInsureidOrPhoneNo(userId, ids, '', 0, 0)))?.value;
    if (!managers?.length) return undefined;
    addManagers(quotes, managers);
    // Saved after addManagers, so that names, numbers and pictures are there without a network
    // too.
    priceHistoryStore(userId).save(new LocalInsurePriceHistoryInfo({ insurePriceResps: quotes }));
    return quotes;
  }
}

/** The server gives a manager for each quote, in their order. Where it gives fewer, only the ids can tell. */
function addManagers(quotes: readonly InsurePriceResp[], managers: readonly Insureuser[]): void {
  for (const [at, quote] of quotes.entries()) {
    // With 3 quotes and 3 managers, the quote at 1 takes managers[1]; with 3 and 2, positions may
    // have shifted, so the ids are compared.
    const manager = managers.length < quotes.length ? managers.find(({ id }) => id === quote.insureUid) : managers[at];
    if (!manager) continue;
    quote.insureName = manager.displyName;
    quote.insurePhone = manager.phoneNo;
    quote.imageUrl = manager.headMediapath;
  }
}
