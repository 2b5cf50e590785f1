import type { UPushType } from '../model/UPushType';
import { codeTable } from './codeTable';

/** What a pushed message or a reminder is about. */
export const PushType = codeTable(
  (code: string) => ({ code }),
  {
    驾驶证到期审验: ['JSZ_DQSY'],
    驾驶证换证: ['JSZ_HZTX'],
    驾驶员违法: ['JSY_WFTX'],
    驾驶员违法缴款: ['JSY_WFJK'],
    驾驶证审验: ['JSZ_SYTX'],
    驾驶证满分: ['JSZ_MFTX'],
    电子警察: ['DZY_WFTX'],
    机动车报废: ['JDC_BFTX'],
    机动车检验有效期到期: ['JDC_JYTX'],
    车辆收藏成功: ['JDC_SCCG'],
    车辆信息_无违法: ['JDC_SCCLW'],
    车辆信息_有违法: ['JDC_SCCLY'],
    有违法车辆信息: ['JDC_SCCG1'],
    无违法车辆信息: ['JDC_SCCG2'],
    注册成功: ['USER_ZCCG'],
    实名认证成功: ['USER_SMRZ'],
    驾驶证清分: ['JSZ_QFTX'],
    车险到期: ['JDC_CXDQTX'],
  },
  (by) => {
    const nameOf = by('code', 'name');
    return {
      /** The server may know types that this table lacks: they come with the logged-in user. */
      nameByCode: (code: string | null, userTypes: readonly UPushType[] | null = null) =>
        nameOf(code) ?? userTypes?.find((type) => type.code === code)?.name ?? '其他',
    };
  },
);
