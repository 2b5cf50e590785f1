/*
 * Opens the place or the photo of a violation, with the login screen in the way of a guest; the
 * parameter is stored before the move, so that it is there when the screen opens.
 */
import type { SimplePlace } from '../../../sdk/SimplePlace';
import type { TraffRecord } from '../../../shared/model/TraffRecords';
import type { WfxwDetailInfo } from '../../../shared/model/WfxwDetailInfo';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MySession } from '../../core/MySession';
import { TraffPlace, UserPlace } from '../../places';
import { surveilPhotoParam, wfdzParam } from '../params';

/* What a list of violations leads to: only users get there. */

const goTo = (place: SimplePlace) => clientFactory.placeController.goTo(place);

/**
 * After false the caller must stop: the guest is on the way to the login, and the tap isn't
 * repeated afterwards.
 */
export function requireLogin(): boolean {
  if (!MySession.loginUser) goTo(new UserPlace('SetupLoginView'));
  return MySession.loginUser !== null;
}

export function showPlace(violation: TraffRecord | WfxwDetailInfo): void {
  if (!requireLogin()) return;
  clientFactory.putParam(wfdzParam, violation);
  goTo(new TraffPlace('SetupWfdzView'));
}

export function showPhoto({ xh }: TraffRecord): void {
  if (!requireLogin()) return;
  clientFactory.putParam(surveilPhotoParam, xh);
  goTo(new TraffPlace('SetupSurveilPhotoView'));
}
