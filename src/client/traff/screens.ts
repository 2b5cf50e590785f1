import { SetupClwzServiceView } from './SetupClwzServiceView';
import { SetupTraffSelectCardView } from './SetupTraffSelectCardView';

export const screens = { SetupClwzServiceView, SetupTraffSelectCardView };
