import type { VOlinePay } from '../../../shared/VOlinePay';

/** The transactions that have been loaded, whatever their state. The list and the detail share them. */
export class BusinessRecords {
  loaded: readonly VOlinePay[] = [];
  /** The server has no more. */
  isWhole = false;
  /** How far the list was scrolled when a transaction was opened. */
  place = 0;
  /** For the list that shows them: a deletion may be answered after the detail was left. */
  onRemoved = () => {};

  remove(orderNos: readonly (string | null)[]): void {
    this.loaded = this.loaded.filter(({ orderNo }) => !orderNos.includes(orderNo));
    this.onRemoved();
  }
}
