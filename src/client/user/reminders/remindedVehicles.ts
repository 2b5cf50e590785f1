import { UUserVehicleInfo } from '../../../shared/model/UUserVehicleInfo';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { UserPlace } from '../../places';
import { carPlateDetailParam } from '../params';

/** Sorts the account's own list: other screens show the vehicles in the same order from here on. */
export function sortVehiclesByPlate(): readonly UUserVehicleInfo[] {
  return MySession.loginUser?.vehicles?.sort((a, b) => (a.hphm! < b.hphm! ? -1 : 1)) ?? [];
}

export function openVehicleReminders(
  { id, hphm }: UUserVehicleInfo,
  view: 'SetupCarPlateDetailView' | 'SetupClwzRemindView' = 'SetupCarPlateDetailView',
): void {
  clientFactory.putParam(carPlateDetailParam, new UUserVehicleInfo({ id, hphm }));
  clientFactory.placeController.goTo(new UserPlace(view));
}
