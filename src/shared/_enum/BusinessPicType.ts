import { codeTable } from './codeTable';

/** The kinds of business that a user pays for, with the style of their icons. */
export const BusinessPicType = codeTable(
  (style: string) => ({ style }),
  {
    车辆违章: ['user_myBusiness_info_clwz'],
    车辆违法: ['user_myBusiness_info_clwz'],
    车辆保险: ['user_myBusiness_info_clbx'],
    ETC: ['user_myBusiness_info_etc'],
    驾驶证: ['user_myBusiness_info_jsz'],
    交通违法办理: ['user_myBusiness_info_jtwf'],
    学习减分: ['user_myBusiness_info_xxmf'],
    预购Movra后视镜: ['user_myBusiness_info_preorder'],
  },
  (by) => ({ fromTitle: by('name') }),
);
