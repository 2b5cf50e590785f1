import { PanelType } from '../../shared/_enum/PanelType';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { clientFactory } from '../core/MyFactoryImpl';
import { isJszParam, isOtherCarParam, panelTypeParam, punishBookPanelParam } from './params';

const categories = { licence: '驾驶证', otherCar: '车辆违章', study: '学习减分', ownCar: '车辆违章' };

type Way = keyof typeof categories;
/** The labels of one button. Where the study has none, it counts as the own vehicle. */
export type TapLabels = Readonly<Record<Exclude<Way, 'study'>, string> & { study?: string }>;

/** Counts a tap by the way on which the user came to the violation. */
export function countTap(labels: TapLabels): void {
  const way = currentWay(labels);
  AnalyticsUtil.trackEventChecked(categories[way], '点击', labels[way]!);
}

/** A decision is counted for the service whose button has led to it, if any. */
export function countDecisionTap(vehicleLabel: string, licenceLabel: string): void {
  const panelKind = clientFactory.getParam(punishBookPanelParam);
  if (panelKind === PanelType.车辆违章.code) AnalyticsUtil.trackEventChecked(categories.ownCar, '点击', vehicleLabel);
  if (panelKind === PanelType.驾驶证违章.code)
    AnalyticsUtil.trackEventChecked(categories.licence, '点击', licenceLabel);
}

function currentWay({ study }: TapLabels): Way {
  if (clientFactory.getParam(isJszParam)) return 'licence';
  if (clientFactory.getParam(isOtherCarParam) !== null) return 'otherCar';
  return study && clientFactory.getParam(panelTypeParam) === PanelType.学习减分.code ? 'study' : 'ownCar';
}
