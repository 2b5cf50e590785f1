import { clientFactory } from '../../core/MyFactoryImpl';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import { isUploading } from '../../core/uploads';
import { LocationPlace } from '../../places';
import { accidentPhotoParams, accidentReportParam, lastReportParams } from '../params';
import { forgetCase } from './openCase';

/** Every way to a new accident report leads through here: what was begun at the scene isn't dropped unasked. */
export function beginReport(openFirstStep: () => void): void {
  const begin = () => {
    const report = clientFactory.getParam(accidentReportParam);
    if (report) forgetCase(report);
    clientFactory.removeParams(...lastReportParams);
    openFirstStep();
  };
  const goOn = () => clientFactory.placeController.goTo(new LocationPlace('SetupAccidentMessageView'));
  if (isUploading(accidentReportParam)) goOn();
  else if (!isBegun()) begin();
  else {
    MessageDialog.show('系统提示', '您有一份事故报案还没有提交，是否继续？')
      .setButtons(true, true)
      .setOkText('继续报案')
      .setCancelText('重新报案')
      .setOkHandler(goOn)
      .setCancelHandler(begin);
  }
}

/** The user's own phone number doesn't count: the form fills it in by itself. */
function isBegun(): boolean {
  const { uName1, uName2, uName3, uMobile2, uMobile3 } = clientFactory.getParam(accidentReportParam) ?? {};
  const photos = accidentPhotoParams.map((photo) => clientFactory.getParam(photo));
  return [uName1, uName2, uName3, uMobile2, uMobile3, ...photos].some(Boolean);
}
