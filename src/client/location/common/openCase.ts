import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { openCaseStore } from '../../../store/openCaseStore';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';
import { DateTimeUtil } from '../../core/util/DateTimeUtil';
import { isWithinHours } from '../accident/flow';
import { accidentReportParam } from '../params';

/* The phone keeps a case that the police have half of: the user can finish it after a restart or a logout, too. */

/** By then the police have decided it on the spot. */
const lifetime = 24 * 3_600_000;

export const keepCase = (report: PicEvidenceRequest) => openCaseStore.save(report);

export function forgetCase({ acId }: Pick<PicEvidenceRequest, 'acId'>): void {
  if (openCaseStore.load()?.acId === acId) openCaseStore.remove();
}

/** The user's own. */
export function findOpenCase(): PicEvidenceRequest | null {
  const found = openCaseStore.load();
  const begun = DateTimeUtil.tryParseDateTime(found?.acTime);
  const isOpen = begun && found?.userId === MySession.getUserId() && Date.now() - Number(begun) <= lifetime;
  return isOpen ? found : null;
}

/** Offers to go on with a case that was begun: a new one would leave the police with two halves of one accident. */
export function askForOpenCase(report: PicEvidenceRequest, goOn: (found: PicEvidenceRequest) => void): void {
  const found = findOpenCase();
  if (report.acId || !found) return;
  const question = `您${found.acTime!.slice(11, 16)}的事故报案（编号${found.acId}）还没有传完照片，是否继续？`;
  MessageDialog.show('系统提示', question)
    .setButtons(true, true)
    .setOkText('继续报案')
    .setCancelText('另报事故')
    .setOkHandler(() => {
      clientFactory.putParam(accidentReportParam, found);
      goOn(found);
    })
    // At night no other accident can be reported: the user is told so, and may still finish this one.
    .setCancelHandler(async () => (await isWithinHours('8:30', '19:00')) && forgetCase(found));
}
