import { send } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import { RoadVideoPlace } from '../../places';
import { MyLocationInfo } from '../common/MyLocationInfo';
import { UploadSuccessPanel } from '../report/UploadSuccessPanel';

/* What the road map does and says about a shared trip. */

/** Starts the sharing, and opens the screen that sends its link. Whoever doesn't wait for it shares nothing. */
export async function shareTrip(): Promise<void> {
  const outcome = await send(start, {
    wait: '分享起始位置上传中...',
    about: shareTrip,
    canBeTakenBack: true,
    // Nobody has the link yet.
    keep: (end, isLeft) => end === 'shared' && isLeft && MyLocationInfo.resetTripSharing(),
  });
  if (outcome?.value === 'shared') clientFactory.placeController.goTo(new RoadVideoPlace('SetupShareRoadView'));
  else if (outcome?.value === 'failed') Dialogs.alert('系统提示', '分享失败，请重新选择');
}

async function start() {
  if (!MyLocationInfo.whereNow() && !(await MyLocationInfo.locate().catch(() => null))) return 'failed';
  return MyLocationInfo.mapScreen ? MyLocationInfo.startTripSharing() : 'dropped';
}

export function tellSharingStopped(isPositionLost: boolean): void {
  if (isPositionLost) {
    Dialogs.alert('系统提示', '由于无法获取到您的位置，结束本次行程分享，感谢您的参与');
    MessageDialog.setMessageFontSize(15);
  } else UploadSuccessPanel.show({ text: '行程分享已完成' });
}
