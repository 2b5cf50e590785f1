/*
 * Lists what stands on the licence whose number the session holds. Without a number, query() only
 * offers to register one. Otherwise showHolder() sees to the holder's name while list.load() asks
 * for the violations, and neither waits for the other. Both can set the name on the list, in
 * whichever order their replies arrive.
 */
import { JszInfoEffectivenessEnum } from '../../../shared/_enum/JszInfoEffectivenessEnum';
import { JszRequest } from '../../../shared/model/JszRequest';
import { ask } from '../../core/calls';
import { handleFailure } from '../../core/MyAsyncCallback';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { StringUtil } from '../../core/util/StringUtil';
import { TraffPlace, UserPlace } from '../../places';
import { loadCarAndJszInfo, saveLicenceInfo } from '../../traff/common/carAndJszInfo';
import type { Column, ViolationList } from '../ViolationList';
import { Fines, offerRegistration } from './Fines';

/** What stands on the user's driving licence. */
export class LicenceFines extends Fines {
  override readonly way = 'licence';
  override readonly columns: readonly Column[] = ['姓名', '未处理违法', '总金额'];
  override readonly isLicence = true;
  override readonly none = { code: 'L-TT02', text: '亲，您的驾驶证没有违法' };

  override get plate() {
    return null;
  }

  async query(list: ViolationList): Promise<void> {
    const { licenceNo: jszh, archiveNo: dabh } = MySession.loginUser!;
    if (StringUtil.isEmpty(jszh)) {
      const place = new UserPlace('SetupModifyLicenseAndArchivesView');
      offerRegistration('您尚未登记驾驶证,是否现在进行登记', place);
      return;
    }
    showHolder(list, new JszRequest({ jszh, dabh, jszType: 'me' }));
    await list.load(
      () => MyRPC.traff().queryViolation(new JszRequest({ jszh, dabh })),
      (_totals, reply) => {
        // The last record names the party. An empty or missing reply gives undefined here and
        // leaves the name as it is.
        const party = reply?.traffRecords?.at(-1)?.dsr;
        if (party) list.setName(party);
      },
    );
  }

  leave(): void {
    clientFactory.goBackTo(new TraffPlace('SetupJszServiceView'));
  }
}

function showHolder(list: ViolationList, request: JszRequest): void {
  const { jsz, xm } = loadCarAndJszInfo();
  // The stored name counts only if it was stored with the same licence number; otherwise the
  // server is asked.
  if (xm !== null && jsz === request.jszh) {
    list.setName(xm);
    return;
  }
  // A real name replaces whatever is there, but a missing one becomes '-' only while the list has
  // no name, so a late empty reply can't wipe out the party's name.
  const show = (name?: string | null) => {
    if (name || !list.hasName) list.setName(name || '-');
  };
  ask(MyRPC.traff().queryJszByEffectiveness(request, JszInfoEffectivenessEnum.Kavru数据.code), {
    keep: (holder) => {
      show(holder?.xm);
      // The user may have registered another licence meanwhile.
      if (MySession.loginUser?.licenceNo === request.jszh) saveLicenceInfo(holder);
    },
    fail: (failure) => {
      handleFailure(failure);
      show(xm);
    },
  });
}
