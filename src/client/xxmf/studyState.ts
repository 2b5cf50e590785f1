import { quietly } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';

/** The study state of a user who has watched the video. */
export const watched = '0';

export const hasWatched = (userId: string) => MySession.xxmfStudyStates.get(userId) === watched;

/** After a failure the next end of the video tells the server again. */
export function reportWatched(): void {
  const userId = MySession.getUserId()?.toString();
  if (!userId || hasWatched(userId)) return;
  quietly(MyRPC.user().updateXxmfStudyState(userId), () => MySession.xxmfStudyStates.set(userId, watched));
}
