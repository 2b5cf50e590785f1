import type { SimplePlace } from '../../../sdk/SimplePlace';
import { MobileConstants_ } from '../../../settings';
import type { TraffRecord } from '../../../shared/model/TraffRecords';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { TraffPlace } from '../../places';
import type { Way } from '../countTap';
import { refusalOf } from '../refusalOf';
import type { Column, ViolationList } from '../ViolationList';

const { cityName: city, provinceName: province } = MobileConstants_;
const rules = `1、可办理${province}在籍机动车在${city}内的电子警察违法信息；（罚款 200元以下（含200元），扣分6分以下（含6分））；
2、可办理${city}在籍机动车在${province}外的电子警察违法信息；（罚款200元以下（含200元），扣分6分以下（含6分））；
3、可办理缴纳罚款业务（${city}开具的决定书，暂不支持办理${city}外${province}内的违法）；
4、暂不支持处理${province}内高速的违法行为。`;

/** What one list of violations is about. Its screen, its rows and its payments take from here where lists differ. */
export abstract class Fines {
  readonly title: string = '违法查询';
  readonly way: Way = 'ownCar';
  /** Above the rows. */
  readonly columns: readonly Column[] = [];
  /** The violations stand on a licence already, each with a decision. */
  readonly isLicence: boolean = false;
  /** The answer shows once a count has reached its end; the mirror's edition shows that count. */
  readonly countsUp: boolean = false;
  /** Other vehicles can be looked up from here. */
  readonly leadsToOtherCars: boolean = false;
  /** Whoever comes back finds the list as it was left, without a query. */
  readonly isKept: boolean = true;
  /** That there are no violations comes as a failure, under this code and longer ones. */
  readonly none = { code: 'L-TT01', text: '亲，您的车辆没有违法' };
  readonly handleText: string = '办理';
  readonly refusalOf: (record: TraffRecord) => string | null = refusalOf;
  /** What a refusal is explained with, unless it speaks for itself. */
  readonly rules: string | null = rules;
  /** For the order: a code of `PanelType`. */
  readonly panelType: string | null = null;

  /** Below the title. */
  get plate(): string | null {
    return MySession.loginUser?.currentVehicle?.hphm ?? null;
  }

  /** Fills the list for the user who is logged in. */
  abstract query(list: ViolationList): Promise<void>;

  /** What the back key does. */
  abstract leave(): void;

  /** Where the result of a payment leads back. */
  afterPayment(): SimplePlace {
    return new TraffPlace('SetupQueryViolationsView');
  }
}

export function offerRegistration(question: string, place: SimplePlace): void {
  Dialogs.confirm('系统提示', question, () => clientFactory.placeController.goTo(place));
}
