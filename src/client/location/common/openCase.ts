import type { PicEvidenceRequest } from '../../../shared/model/PicEvidenceRequest';
import { LocalOpenCase, openCaseStore } from '../../../store/LocalOpenCase';

type Numbered = Pick<PicEvidenceRequest, 'acId' | 'userId'>;

/* The phone remembers a case from its first answer to its last: a kill or a logout in between would leave half of it. */

/** By then the police have decided it on the spot. */
const lifetime = 24 * 3_600_000;

export const keepCase = ({ acId, userId: userid }: Numbered) =>
  openCaseStore.save(new LocalOpenCase({ acId, userid, time: new Date() }));

export function forgetCase({ acId }: Pick<Numbered, 'acId'>): void {
  if (openCaseStore.load()?.acId === acId) openCaseStore.remove();
}

export function findOpenCase(userId: number | null): LocalOpenCase | null {
  const found = openCaseStore.load();
  return found?.userid === userId && Date.now() - Number(found.time) < lifetime ? found : null;
}
