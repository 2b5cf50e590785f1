import './QuoteHistory.css';
import { IsValid } from '../../shared/_enum/IsValid';
import type { InsurePriceResp } from '../../shared/model/insurance/InsurePriceResp';
import { PullList } from '../core/ui/list/PullList';
import { quotedPriceWidget } from './quotedPriceWidget';

const pageSize = 10;

/** The last quotes, and ten more at each pull. The rows stay while the user reads one. */
export class QuoteHistory {
  /** None until the phone or the server has some to tell. */
  quotes: readonly InsurePriceResp[] | null = null;
  private pageCount = 1;
  private readonly list = new PullList({
    older: async () => {
      this.pageCount++;
      this.draw();
      return true;
    },
    reach: 75,
    empty: '还未有客户经理给您发送报价。',
    rowsClass: 'QuoteHistory_rows',
  });

  draw(): HTMLElement {
    const page = this.quotes?.slice(-this.pageCount * pageSize);
    return this.list.show(page?.filter(({ isValid }) => isValid === IsValid.有效.code) ?? null, quotedPriceWidget);
  }
}
