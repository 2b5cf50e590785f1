import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import type { UUser } from '../../../shared/model/UUser';
import { DateUtil } from '../../../shared/util/DateUtil';
import { LocalOpenCase, openCaseStore } from '../../../store/LocalOpenCase';
import { MessageDialog } from '../../core/ui/dialog/MessageDialog';

type Numbered = Pick<PicEvidenceRequest, 'acId' | 'userId'>;

/* The phone remembers a case from its first answer to its last: a kill or a logout in between would leave half of it. */

/** By then the police have decided it on the spot. */
const lifetime = 24 * 3_600_000;

export const keepCase = ({ acId, userId: userid }: Numbered) =>
  openCaseStore.save(new LocalOpenCase({ acId, userid, time: new Date() }));

export function forgetCase({ acId }: Pick<Numbered, 'acId'>): void {
  if (openCaseStore.load()?.acId === acId) openCaseStore.remove();
}

/** The police would be left with two halves of one accident. */
export function askForOpenCase(report: PicEvidenceRequest, { userId }: UUser): void {
  const found = openCaseStore.load();
  if (report.acId || found?.userid !== userId || Date.now() - Number(found.time) > lifetime) return;
  const begun = DateUtil.format('HH:mm', found.time!);
  MessageDialog.show('系统提示', `您${begun}的事故报案（编号${found.acId}）还没有传完照片，是否继续？`)
    .setButtons(true, true)
    .setOkText('继续报案')
    .setCancelText('另报事故')
    .setOkHandler(() => {
      report.acId = found.acId;
    })
    .setCancelHandler(() => forgetCase(found));
}
