import type { MobilePayRequest } from '../../shared/model/pay/MobilePayRequest';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { isRealNameVerified } from '../core/session/isRealNameVerified';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { XxmfPlace } from '../places';
import { carDataParam, transCodeTypeParam } from '../violations/params';
import { SetupPaySucceedView } from './SetupPaySucceedView';

/** As its parent, for users whom the police don't know yet: who has paid with the own licence and card is known. */
export class SetupTraffPaySucceedView extends SetupPaySucceedView {
  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(carDataParam);
  }

  protected override onPaid(request: MobilePayRequest): void {
    super.onPaid(request);
    if (this.isActive) this.updateRealNameData(request);
  }

  protected override leave(): void {
    if (this.param(transCodeTypeParam)) this.clientFactory.goBackTo(new XxmfPlace('SetupXxmfView'));
    else this.goToFines();
  }

  private async updateRealNameData({ extParams }: MobilePayRequest): Promise<void> {
    const user = MySession.loginUser;
    const [cardNo, licenceNo, name, archiveNo] = ['Cardno', 'UJszh', 'UserName', 'UDabh'].map(
      (key) => (extParams?.get(key) ?? null) as string | null,
    );
    // Only an order for a camera capture names them all.
    if (!user || !cardNo || !licenceNo || !name) return;
    const hasOtherCard = user.bankCards?.some((card) => card.cardNo !== cardNo);
    if (isRealNameVerified() && !hasOtherCard) return;

    MessageDialog.show('更新资料', '更新信息中...');
    // The fine is paid either way: a failure here is not worth a message.
    const verified = await MyRPC.user().userAuthenticate(licenceNo, cardNo, name, archiveNo!).catch(console.warn);
    if (this.isActive) MessageDialog.hide();
    if (verified && verified.userId === MySession.getUserId()) MySession.setLoginUser(verified);
  }
}
