import { MobileConstants_ } from '../../settings';
import { codeTable } from './codeTable';

/** How much of an accident is a party's fault. */
export const AC_Responsibility = codeTable(
  (code: number) => ({ code }),
  { 全责: [1], 主责: [2], 同责: [3], 次责: [4], 无责: [5] },
  (by) => ({ textByCode: by('code', 'name') }),
);

/** The bureau's own web pages. */
export const Cjg_message = codeTable(
  (title: string, port: number, path: string) => ({ title, link: `${MobileConstants_.bureauWebHost}:${port}${path}` }),
  {
    机动车变更联系方式: ['机动车变更联系方式', 8087, '/service/wx/veh/V001'],
    补领行驶证: ['补领行驶证', 8087, '/service/wx/veh/V002'],
    换领行驶证: ['换领行驶证', 8087, '/service/wx/veh/V003'],
    补领机动车号牌: ['补领机动车号牌', 8087, '/service/wx/veh/V004'],
    换领机动车号牌: ['换领机动车号牌', 8087, '/service/wx/veh/V005'],
    补领检验合格标志: ['补领检验合格标志', 8087, '/service/wx/veh/V006'],
    委托核发检验合格标志: ['委托核发检验合格标志', 8087, '/service/wx/veh/V007'],
    _6年免检领合格标志: ['6年免检领合格标志', 8087, '/service/wx/veh/V009'],
    套牌车报案: ['套牌车报案', 8089, '/report/wx/tpba/notice'],
    驾驶证变更联系方式: ['驾驶证变更联系方式', 8087, '/service/wx/drv/D001'],
    驾驶证遗失补证: ['驾驶证遗失补证', 8087, '/service/wx/drv/D002'],
    驾驶证损毁换证: ['驾驶证损毁换证', 8087, '/service/wx/drv/D003'],
    驾驶证注销恢复: ['驾驶证注销恢复', 8087, '/service/wx/drv/D004'],
    驾驶证期满换证: ['驾驶证期满换证', 8087, '/service/wx/drv/D005'],
  },
);

/** The kinds of toll-card notices. */
export const EtcType = codeTable((code: string) => ({ code }), { ETC缴纳: ['200'], ETC余额变更: ['400'] });

/** Whether a mirror is bound to a user. */
export const HljsStatus = codeTable((code: string) => ({ code }), { 解绑: ['603'], 绑定: ['604'] });

/** What a request about a mirror's binding asks for. */
export const HljsType = codeTable((code: number) => ({ code }), { 查询: [500], 解绑: [501], 解绑V2: [506] });

/** The result of such a request: the record holds it as a number, so compare its decimal text. */
export const UnbundResult = codeTable((code: string) => ({ code }), { 查询解绑成功: ['0'], 查询解绑失败: ['-1'] });

/** Which licence a photo for the mirror service shows. */
export const ImgType = codeTable((code: string) => ({ code }), { 行驶证证正副页: ['00'], 驾驶证正副业: ['01'] });

/** Whether the client asked for an insurance quote. */
export const IsClientApply = codeTable((code: number) => ({ code }), { 是: [0], 否: [1] });
