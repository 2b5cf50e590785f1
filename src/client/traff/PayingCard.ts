import { digitsOf } from '../../shared/model/UCardInfo';
import { clientFactory } from '../core/MyFactoryImpl';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { MNumberTextBox } from '../core/ui/form/MNumberTextBox';
import { maskedNumber, mSelectBox } from '../core/ui/form/mSelectBox';
import { plainNumber } from '../core/ui/form/plainNumber';
import type { FormField } from '../core/ui/form/widgetListItem';
import { StringUtil } from '../core/util/StringUtil';
import { TraffPlace } from '../places';
import { bankCards, cardsOfLicence } from '../user/common/bankCards';
import { TraffUtil } from './common/TraffUtil';
import { offeredCardsParam } from './params';

const title = '银行卡号';
/** 19 digits in groups of four. */
const longestText = 23;

/** The card that pays for a violation: chosen among those of the user's licence, or typed where there are none. */
export class PayingCard {
  readonly field: FormField;
  /** None where the card is chosen. */
  readonly box: MNumberTextBox | undefined;
  private readonly chosen: string = '';

  constructor() {
    const offered = cardsOfLicence();
    const kept = TraffUtil.loadBankCardNo();
    if (offered.length) {
      const last = (isRealNameVerified() ? offered : bankCards()).at(-1)!;
      this.chosen = (offered.find(({ digits }) => digits === kept) ?? last).digits;
      this.field = mSelectBox(title, maskedNumber(this.chosen), () => {
        // The picker keeps its choice as the card that was used last.
        clientFactory.putParam(offeredCardsParam, [offered, this.chosen]);
        clientFactory.placeController.goTo(new TraffPlace('SetupTraffSelectCardView'));
      });
    } else {
      const format = (text: string) => StringUtil.groupByFour(plainNumber(text));
      this.field = this.box = new MNumberTextBox({ title, maxLength: longestText, format });
      this.box.setValue(kept);
    }
  }

  get number(): string {
    return this.box ? digitsOf(this.box.getText()) : this.chosen;
  }
}
