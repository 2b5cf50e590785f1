import type { MobilePayRequest } from '../../shared/model/pay/MobilePayRequest';
import { quietly, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { present } from '../core/util/present';
import { SetupPaySucceedView } from './SetupPaySucceedView';

/** As its parent, for users whom the police don't know yet: paying with the own licence and card tells who they are. */
export class SetupTraffPaySucceedView extends SetupPaySucceedView {
  protected override onPaid(request: MobilePayRequest): void {
    super.onPaid(request);
    this.updateRealNameData(request);
  }

  private updateRealNameData({ extParams }: MobilePayRequest): void {
    const user = MySession.loginUser;
    const [cardNo, licenceNo, name, archiveNo] = ['Cardno', 'UJszh', 'UserName', 'UDabh'].map(
      (key) => (extParams?.get(key) ?? null) as string | null,
    );
    // Only an order for a camera capture names them all.
    if (!user || !cardNo || !licenceNo || !name) return;
    const hasOtherCard = user.bankCards?.some(({ digits }) => digits !== cardNo);
    if (isRealNameVerified() && !hasOtherCard) return;

    const verify = () => MyRPC.user().userAuthenticate(licenceNo, cardNo, name, archiveNo!).then(present);
    // The fine is paid either way: a failure here is not worth a message, here or on a later screen.
    send(() => quietly(verify(), (verified) => MySession.setLoginUser(verified)), { wait: '更新信息中...' });
  }
}
