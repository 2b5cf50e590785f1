import { MobileConstants_ } from '../../settings';
import { codeTable } from './codeTable';

const closed = MobileConstants_.closedServices.split(',').map((code) => code.trim());
const switched = (code: string) => (closed.includes(code) ? `${code}_close` : code);

/**
 * The city's services, by the codes of the server's service list. A code that ends in "_close" belongs to a
 * service that this build has switched off: an entry with the plain code doesn't match it. So the code of such a
 * service is always read from here, never written out.
 */
export const ServiceInfo = codeTable(
  (code: string) => ({ code }),
  {
    车辆违章: ['clwz'],
    驾驶证: ['jszxx'],
    交管新闻: ['jgxw'],
    ETC查询缴纳: [switched('etc')],
    行车记录: ['xcjl'],
    车辆保险: [switched('clbx')],
    快撤理赔点告知: ['kclb'],
    高发违停: ['gfwt'],
    路口视频: ['lksp'],
    附近终端: ['fjzd'],
    随手拍: ['ssp'],
    互联驾驶: [switched('hljs')],
    限行管制: ['xxgz'],
    快撤快赔: ['ycdz'],
    拍违停: ['pwt'],
    学习减分: ['xxmf'],
    激活后视镜: [switched('jhhsj')],
    交通资讯: ['jtzx'],
    车驾管: ['cjg'],
    位置查询: [switched('wzcx')],
    车辆年检: [switched('clnj')],
    轨迹回放: [switched('gjhf')],
    知道: ['zd'],
    驾驶证换证: [switched('jszhz')],
  },
  (by) => ({ fromCode: by('code') }),
);

/** Whether the city offers a service. */
export const ServiceStatus = codeTable((code: string) => ({ code }), { 开通: ['1'], 关闭: ['0'] });

/** The group that pushed messages of a service carry. The names are service codes, without "_close". */
export const PushMsgGroup = codeTable(
  (groupId: number) => ({ groupId }),
  {
    clwz: [2],
    jszxx: [4],
    etc: [9],
    xcjl: [3],
    clbx: [8],
    hljs: [12],
    xxgz: [13],
    ycdz: [10],
    pwt: [14],
    xxmf: [16],
    jtzx: [17],
    wzcx: [18],
    clnj: [19],
    cjg: [20],
    zd: [21],
    jszhz: [22],
  },
  (by) => ({ fromServiceCode: by('name') }),
);
