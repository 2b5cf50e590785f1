import { userInfoStore } from '../../store/LocalUserInfo';
import { messageCard } from '../core/chat/messageCard';
import { clientFactory } from '../core/MyFactoryImpl';
import { MySession } from '../core/MySession';
import { UserPlace } from '../places';

/** While nobody is logged in, the chats are those of the user whom the phone remembers. */
export const hasLicence = () =>
  Boolean(MySession.loginUser ? MySession.loginUser.licenceNo : userInfoStore.load()?.jsz);

/** What the chats about the licence say to a user who has registered none. */
export const registerPrompt = () =>
  messageCard({
    title: '登记驾驶证',
    text: '您还未登记驾驶证，无法获得提醒服务以及驾驶证违法查询。',
    link: '>>登记驾驶证',
    onTap: () => clientFactory.placeController.goTo(new UserPlace('SetupModifyLicenseAndArchivesView')),
  });
