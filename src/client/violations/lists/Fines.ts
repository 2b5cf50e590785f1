import { html } from 'lit-html';
import type { SimplePlace } from '../../../sdk/SimplePlace';
import { MobileConstants_ } from '../../../settings';
import type { TraffRecord } from '../../../shared/model/TraffRecords';
import { clientFactory } from '../../core/MyFactoryImpl';
import type { Content } from '../../core/ui/content';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { TraffPlace } from '../../places';
import type { Way } from '../countTap';
import { refusalOf } from '../refusalOf';
import type { Totals, ViolationList } from '../ViolationList';

const { cityName: city, provinceName: province } = MobileConstants_;
const rules = `1、可办理${province}在籍机动车在${city}内的电子警察违法信息；（罚款 200元以下（含200元），扣分6分以下（含6分））；
2、可办理${city}在籍机动车在${province}外的电子警察违法信息；（罚款200元以下（含200元），扣分6分以下（含6分））；
3、可办理缴纳罚款业务（${city}开具的决定书，暂不支持办理${city}外${province}内的违法）；
4、暂不支持处理${province}内高速的违法行为。`;

/** Above the rows; what isn't known yet is null. */
export type Summary = readonly (readonly [caption: string, value: string | null])[];

/** What one list of violations is about. Its screen, its rows and its payments take from here where lists differ. */
export abstract class Fines {
  /** On which way the user came to a violation: the analytics tell them apart. */
  readonly way: Way = 'ownCar';
  /** The violations stand on a licence already, each with a decision. */
  readonly isLicence: boolean = false;
  /** The answer shows once a count has reached its end; the mirror's edition shows that count. */
  readonly countsUp: boolean = false;
  /** Other vehicles can be looked up from here. */
  readonly leadsToOtherCars: boolean = false;
  /** Whoever comes back finds the list as it was left, without a query. */
  readonly isKept: boolean = true;
  readonly handleText: string = '办理';
  readonly refusalOf: (record: TraffRecord) => string | null = refusalOf;
  /** What a refusal is explained with, unless it speaks for itself. */
  readonly rules: string | null = rules;
  /** For the order: a code of `PanelType`. */
  readonly panelType: string | null = null;

  abstract get title(): Content;

  /** What the back key does. */
  abstract leave(): void;

  /** Fills the list for the user who is logged in. */
  abstract query(list: ViolationList): Promise<void>;

  summary(_totals: Totals | null): Summary {
    return [];
  }

  /** Where the result of a payment leads back. */
  afterPayment(): SimplePlace {
    return new TraffPlace('SetupQueryViolationsView');
  }
}

export function twoLines(title: string, plate: string | null | undefined) {
  return html`${title}<small>${plate}</small>`;
}

export function offerRegistration(question: string, place: SimplePlace): void {
  Dialogs.confirm('系统提示', question, () => clientFactory.placeController.goTo(place));
}
