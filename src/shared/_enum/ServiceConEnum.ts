import { codeTable } from './codeTable';

/**
 * The buttons under the consulting screen of a service, with the texts for the analytics. `place` is the
 * history token of the screen that a button opens; a tap makes a new place of it, since going to the place
 * object that is shown already does nothing. A name ends in "1" where two services have the same button.
 */
export const ServiceConButton = codeTable(
  (serviceCode: string, place: string | null, category: string, label: string) => ({
    serviceCode,
    place,
    category,
    label,
  }),
  {
    随手拍: ['xcjl', 'XcjlPlace:SetupMvrSspListDetailView', '行车记录', '行车记录-随手拍-(49)'],
    行车视频: ['xcjl', 'XcjlPlace:SetupBaspNewMainView', '行车记录', '行车记录-行车视频-(43)'],
    订单: ['hljs', 'HljsPlace:OrderListView', '互联驾驶', '互联驾驶-订单-(67)'],
    提货凭证: ['hljs', 'HljsPlace:SetupHljsCardMessage', '互联驾驶', '互联驾驶-提货凭证-(66)'],
    违法查询: ['clwz', 'TraffPlace:SetupQueryViolationsView', '车辆违章', '车辆违法-违法查询-(8)'],
    历史违法: ['clwz', 'TraffPlace:SetupViolationsHistoryView', '车辆违章', '车辆违法-历史违法-(9)'],
    违法查询1: ['jszxx', 'TraffPlace:SetupQueryViolationsView', '驾驶证', '驾驶证-违法查询-(27)'],
    驾驶证信息: ['jszxx', 'TraffPlace:SetupQueryJszInfoView', '驾驶证', '驾驶证-驾驶证信息-(28)'],
    事故报案: ['ycdz', 'LocationPlace:SetupAccidentDealView', '快撤快赔', '快撤快赔-事故报案-(61)'],
    定责查询: ['ycdz', 'YcdzPlace:RemoteResponsibilityQueryView', '快撤快赔', '快撤快赔-快撤快赔查询-(57)'],
    快撤理赔点: ['ycdz', 'ClaimPlace:SetupFastClaimView', '快撤快赔', '快撤快赔-快撤理赔点-(58)'],
    查询缴纳: ['etc', 'EtcPlace:SetupQueryContributeView', 'ETC查询缴纳', 'ETC查询缴纳-查询缴纳-(35)'],
    收费标准: ['etc', 'EtcPlace:SetupEtcStanderView', 'ETC查询缴纳', 'ETC查询缴纳-收费标准-(40)'],
    营业网点: ['etc', 'EtcPlace:SetupEtcYywdView', 'ETC查询缴纳', 'ETC查询缴纳-营业网点-(41)'],
    路桥限行: ['xxgz', 'XxgzPlace:SetupLimit2View', '限行管制', '限行管制-路桥限行-(73)'],
    施工管制: ['xxgz', 'XxgzPlace:SetupQueryLimitByAreaView', '限行管制', '限行管制-施工管制-(76)'],
    拍违停: ['pwt', 'CameraPlace:SetupPwtView', '拍违停', '拍违停-拍违停-(54)'],
    拍摄记录: ['pwt', 'CameraPlace:SetupJBListView', '拍摄记录', '拍违停-拍摄记录-(56)'],
    决定书缴款: ['jszxx', 'TraffPlace:SetupQueryPunishBookView', '驾驶证', '驾驶证-处罚决定书缴款-(32)'],
    决定书缴款1: ['clwz', 'TraffPlace:SetupQueryPunishBookView', '车辆违章', '车辆违法-处罚决定书缴款-(24)'],
    学习减分: ['xxmf', 'XxmfPlace:SetupXxmfView', '学习减分', '学习减分-学习减分-(78)'],
    快撤快赔学习: ['xxmf', 'XxmfPlace:SetupXxmfKckpxx1View', '学习减分', '学习减分-快撤快赔学习-(195)'],
    查询车辆实时位置: ['wzcx', null, '位置查询', '位置查询-查询车辆实时位置'],
    年检地点: ['clnj', 'ClnjPlace:SetupVehicleInspectionSiteView', '车辆年检', '车辆年检-年检地点'],
    注意事项: ['clnj', 'ClnjPlace:SetupNoteMatterView', '车辆年检', '车辆年检-注意事项'],
    办理地点: ['jszhz', 'JszhzPlace:SetupManagementSiteView', '驾驶证换证', '驾驶证换证-办理地点'],
    办理流程: ['jszhz', 'JszhzPlace:SetupManagementProcessView', '驾驶证换证', '驾驶证换证-办理流程'],
    违法代码: ['clwz', 'TraffPlace:SetupQueryWfdmView', '车辆违章', '车辆违章-违法代码查询-(188)'],
  },
  (_by, buttons) => ({
    listByServiceCode: (code: string | null) => buttons.filter((button) => button.serviceCode === code),
  }),
);
