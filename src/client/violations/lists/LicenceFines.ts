import { JszInfoEffectivenessEnum } from '../../../shared/_enum/JszInfoEffectivenessEnum';
import { JszRequest } from '../../../shared/model/JszRequest';
import { MoneyUtil } from '../../../shared/util/MoneyUtil';
import { ask } from '../../core/calls';
import { handleFailure } from '../../core/MyAsyncCallback';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { StringUtil } from '../../core/util/StringUtil';
import { TraffPlace, UserPlace } from '../../places';
import { TraffUtil } from '../../traff/common/TraffUtil';
import type { Totals, ViolationList } from '../ViolationList';
import { Fines, offerRegistration, type Summary } from './Fines';

const noneOfLicence = { code: 'L-TT02', text: '亲，您的驾驶证没有违法' };

/** Of the user's driving licence. */
export class LicenceFines extends Fines {
  override readonly way = 'licence';
  override readonly isLicence = true;
  readonly title = '违法查询';
  /** Whose licence it is. */
  private holder: string | null = null;

  leave(): void {
    clientFactory.goBackTo(new TraffPlace('SetupJszServiceView'));
  }

  async query(list: ViolationList): Promise<void> {
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    if (StringUtil.isEmpty(jszh)) {
      const place = new UserPlace('SetupModifyLicenseAndArchivesView');
      offerRegistration('您尚未登记驾驶证,是否现在进行登记', place);
      return;
    }
    this.findHolder(list, new JszRequest({ jszh, dabh, jszType: 'me' }));
    const request = new JszRequest({ jszh, dabh });
    await list.load(
      () => MyRPC.traff().queryViolation(request),
      noneOfLicence,
      (_totals, reply) => {
        const party = reply?.traffRecords?.at(-1)?.dsr;
        if (party) this.showHolder(list, party);
      },
    );
  }

  override summary(totals: Totals | null): Summary {
    return [
      ['姓名', this.holder],
      ['未处理违法', totals && `${totals.count}笔`],
      ['总金额', totals && `${MoneyUtil.formatFenAsWholeYuan(totals.money)}元`],
    ];
  }

  private showHolder(list: ViolationList, name: string): void {
    this.holder = name;
    list.drawSummary();
  }

  private findHolder(list: ViolationList, request: JszRequest): void {
    const { jsz, xm } = TraffUtil.loadCarAndJszInfo();
    if (xm !== null && jsz === request.jszh) {
      this.showHolder(list, xm);
      return;
    }
    const show = (name?: string | null) => {
      if (name || this.holder === null) this.showHolder(list, name || '-');
    };
    ask(MyRPC.traff().queryJszByEffectiveness(request, JszInfoEffectivenessEnum.Kavru数据.code), {
      keep: (holder) => {
        show(holder?.xm);
        // The user may have registered another licence meanwhile.
        if (MySession.loginUser?.licenceNo === request.jszh) TraffUtil.saveLicenceInfo(holder);
      },
      fail: (failure) => {
        handleFailure(failure);
        show(xm);
      },
    });
  }
}
