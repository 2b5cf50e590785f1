import { PanelType } from '../../shared/_enum/PanelType';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { punishBookPanelParam } from './params';

const categories = { licence: '驾驶证', otherCar: '车辆违章', study: '学习减分', ownCar: '车辆违章' };

/** On which way the user came to a violation. */
export type Way = keyof typeof categories;
/** The labels of one button. A way without one counts as that of the own vehicle. */
export type TapLabels = Readonly<{ [way in Way]?: string } & { ownCar: string }>;

export function countTap(way: Way, labels: TapLabels): void {
  const known = labels[way] ? way : 'ownCar';
  AnalyticsUtil.trackEventChecked(categories[known], '点击', labels[known]!);
}

/** A decision is counted for the service whose button has led to it, if any. */
export function countDecisionTap(vehicleLabel: string, licenceLabel: string): void {
  const panelKind = clientFactory.getParam(punishBookPanelParam);
  if (panelKind === PanelType.车辆违章.code) AnalyticsUtil.trackEventChecked(categories.ownCar, '点击', vehicleLabel);
  if (panelKind === PanelType.驾驶证违章.code)
    AnalyticsUtil.trackEventChecked(categories.licence, '点击', licenceLabel);
}
