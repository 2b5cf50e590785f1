/*
 * Answers toll questions: the service points from an enum, and the accounts from the session's
 * world by plate.
 */
import { ETCYywdEnum } from '../../src/shared/_enum/ETCYywdEnum';
import type { EtcRemoteService } from '../../src/shared/EtcRemoteService';
import { Knowledge } from '../../src/shared/model/Knowledge';
import type { Desk } from '../calls';
import { refuse } from '../refuse';

export const etcDesk: Desk<typeof EtcRemoteService> = (session) => {
  const accountOf = (hphm: string | null) =>
    session.world.tollAccounts.find(({ summary }) => summary!.plateNo === hphm) ?? null;
  return {
    getYywd: () =>
      ETCYywdEnum.values.map(
        ({ district, title, address, phoneText }) =>
          new Knowledge({ type: district, problem: title, answer: `${address}<br/>${phoneText}` }),
      ),
    queryVsEtcInfo: accountOf,
    // The captcha is checked before the plate is looked up. `refuse` throws, so an unknown car
    // ends the call here, while `queryVsEtcInfo` answers null for it.
    queryEtcInfo(hphm, _hpzl, _date, captcha) {
      session.checkCaptcha(captcha);
      return accountOf(hphm)?.summary ?? refuse({ code: 'B-ETE01', message: '车辆信息错误，请重新输入！' });
    },
  };
};
