/*
 * Tells a buyer whether a mirror can still be pre-ordered for a car, and on what terms. It reads
 * the phone number stored for the plate and books nothing itself.
 */
import { MobileConstants_ } from '../../src/settings';
import { PreordersQueryResponse } from '../../src/shared/model/preorders/PreordersQueryResponse';
import type { PreOrdersService } from '../../src/shared/PreOrdersService';
import type { Desk } from '../calls';
import { refuse } from '../refuse';
import { inDays, timeText } from '../time';

export const preorderDesk: Desk<typeof PreOrdersService> = ({ world }) => ({
  judgePreOrder(phone, hphm) {
    const buyer = world.booked.get(hphm ?? '');
    // The buyer's own repeat is told apart first, so a buyer found by the next check is somebody
    // else.
    if (buyer === phone) refuse({ code: 'L-C01', message: '您已经预订过Movra后视镜，请等待安装通知。' });
    if (buyer) refuse({ code: 'L-C05', message: '该车辆已由其他手机号码预订。' });
    return new PreordersQueryResponse({
      Preordermoney: 9900,
      ScheduleDueTime: timeText(inDays(20)),
      city: MobileConstants_.cityName,
      province: MobileConstants_.provinceName,
      hphm,
      phone,
    });
  },
});
