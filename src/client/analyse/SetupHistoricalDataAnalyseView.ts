import { HistoryView, newHistoryCache } from './HistoryView';
import { historicalDataParam } from './params';

const historyCache = newHistoryCache();

/** The past of the licence or vehicle whose open violations the user has just seen. */
export class SetupHistoricalDataAnalyseView extends HistoryView {
  protected readonly subject = this.handedOver(historicalDataParam);
  protected readonly historyCache = historyCache;
  protected readonly groupLabel = 'lswffxHistory';

  override getTitle() {
    if (!this.subject) return '历史违法';
    const [isLicence, request] = this.subject;
    return `${isLicence ? '驾驶证' : request.hphm}的历史违法`;
  }

  protected override content() {
    return this.history();
  }
}
