/*
 * Answers the account calls: login, registration, password and phone changes, licence and cards,
 * payments, messages, comments and points. Proof of a phone number is kept in the session:
 * checking an SMS code stores the number there, and registration, login by channel and the phone
 * change rely on it later. Calls that carry a user id mostly get their account from the session by
 * that id, while others use the session's owner. Changes are made directly on the account in the
 * world, and many calls return a new record of it.
 */
import { MobileConstants_ } from '../../src/settings';
import { AppEnum } from '../../src/shared/_enum/AppEnum';
import { MyTransCode } from '../../src/shared/_enum/MyTransCode';
import { QueryCarBelongType } from '../../src/shared/_enum/QueryCarBelongType';
import { RemindEnum } from '../../src/shared/_enum/RemindEnum';
import { ServiceInfo } from '../../src/shared/_enum/ServiceInfo';
import { UserStatus } from '../../src/shared/_enum/UserStatus';
import { AppService } from '../../src/shared/model/AppService';
import { Dictionary } from '../../src/shared/model/Dictionary';
import { WeiXinLoginResponse } from '../../src/shared/model/weixin/WeiXinLoginResponse';
import type { UserRemoteService } from '../../src/shared/UserRemoteService';
import { DateUtil } from '../../src/shared/util/DateUtil';
import type { Desk } from '../calls';
import { limitsOf } from '../data/limits';
import { paymentStatus } from '../data/payments';
import { questions } from '../data/questions';
import { badges, details } from '../notices';
import { refuse } from '../refuse';
import { reviewCases } from '../reviewCases';
import { inDays, timeText } from '../time';
import type { Account } from '../world';

const wrongPassword = { code: 'L-W01', message: '手机号码或密码错误，请重新输入。' };
const openPayments = { code: 'L-W09', message: '您有未处理完的交易业务，请稍后再试。' };
/**
 * Exported because the traffic desk refuses with the same words when a code is asked for a number
 * already taken.
 */
export const phoneTaken = { code: 'L-W02', message: '新手机号码已经注册，无法更换！' };
const changedLately = { code: 'L-W10', message: '更换已经超过次数限制，30天内最多一次。' };

/** Points that an action earns or costs. */
const prices: Record<string, number> = { UploadEvent: 5, ShareMyRoadLine: 5, EndMyRoadLine: 2, WatchRoadVideo: -5 };

const plateLetters = [...'ABCDEFGH'];
const otherProvinces = [...'贝卡多埃芬'];

export const userDesk: Desk<typeof UserRemoteService> = (session) => {
  const { world } = session;

  /** The bank has confirmed the open payments when the user tries again. */
  const checkPayments = ({ payments }: Account) => {
    // The first try marks the open payments as paid and is still refused; the second finds none
    // open and goes through.
    const open = payments.filter(({ status }) => status === paymentStatus.confirming);
    for (const payment of open) payment.status = paymentStatus.paid;
    if (open.length) refuse(openPayments);
  };

  const setPassword = (account: Account, password: string | null) => {
    account.password = password ?? '';
    // Setting a password activates an account that wasn't active yet. Any other status is kept.
    if (account.user.status === UserStatus.未激活.code) account.user.status = UserStatus.已激活.code;
    // Whoever knew only the old password is out.
    if (account.session !== session) account.session = null;
  };

  const register = (phoneNo: string | null, password: string | null, chatAccount: string | null) => {
    if (world.findAccount(phoneNo)) refuse({ code: 'L-W02', message: '手机号码已经注册了，请登录' });
    // The number must have been proven in this session, either by a checked code or by an SMS of
    // the user's own.
    if (!phoneNo || ![session.checkedPhoneNo, session.ownSmsPhoneNo].includes(phoneNo)) refuse(MyTransCode.验证码错误);
    const account = world.addAccount(phoneNo, password ?? '');
    // The link lets getWeiXinAccessToken log this account in next time.
    if (chatAccount) world.chatAccounts.set(chatAccount, account);
    return account;
  };

  return {
    current: () => session.visitor && world.recordOf(session.visitor),
    login(phoneNo, password, loginKey) {
      const account = world.findAccount(phoneNo);
      // An unknown number and a wrong password get the same answer. The login key is compared only
      // when one was sent.
      if (account?.password !== password || (loginKey && loginKey !== account?.user.loginKey)) refuse(wrongPassword);
      return session.logIn(account!);
    },
    loginByChannel(phoneNo) {
      const account = world.findAccount(phoneNo);
      // No password is asked for, so the number must be the one last checked by code in this
      // session.
      if (!account || session.checkedPhoneNo !== phoneNo) refuse(wrongPassword);
      return session.logIn(account!);
    },
    unLogin: () => session.logOut(),
    getWeiXinAccessToken(chatAccount) {
      // A linked chat account is logged in at once. An unlinked one gets its own value back as the
      // access token, with no user in the response.
      const account = world.chatAccounts.get(chatAccount ?? '');
      if (account) return new WeiXinLoginResponse({ user: session.logIn(account) });
      if (chatAccount === 'refused') refuse(MyTransCode.微信登录异常);
      return new WeiXinLoginResponse({ accessToken: chatAccount, loginChannel: 'chat' });
    },
    uploadUserLoginExtendInfo(chatAccount, _channel, userId) {
      const account = session.ownerWith(userId);
      if (chatAccount) world.chatAccounts.set(chatAccount, account);
      return world.recordOf(account);
    },
    // The call inside goes to the helper above, not to this method. The new account isn't logged
    // in by it.
    register: (phoneNo, password, chatAccount) => world.recordOf(register(phoneNo, password, chatAccount)),
    cancelAccount(userId, password) {
      const account = session.ownerWith(userId);
      if (account.password !== password) refuse(wrongPassword);
      // The password comes first, because checkPayments already changes the payments when it
      // refuses.
      checkPayments(account);
      world.accounts.splice(world.accounts.indexOf(account), 1);
    },

    checkCode(phoneNo, code) {
      // The order matters: a wrong code has to end the call before the number is remembered as
      // checked.
      world.sms.checkCode(phoneNo!, code);
      session.checkedPhoneNo = phoneNo;
    },
    checkCodeOfAccount(phoneNo, code) {
      world.sms.checkCode(phoneNo!, code);
      session.checkedPhoneNo = phoneNo;
      // Tells the caller whether the checked number has an account; the number counts as checked
      // either way.
      return world.findAccount(phoneNo) ? phoneNo : '';
    },
    resetpw(phoneNo, password, code) {
      const account = world.findAccount(phoneNo) ?? refuse(wrongPassword);
      // The app names this word after an SMS of the user's own. Anybody can read it there.
      if (code !== 'YZSJ' || session.ownSmsPhoneNo !== phoneNo) world.sms.checkCode(phoneNo!, code);
      setPassword(account, password);
      return world.recordOf(account);
    },
    modifyPw(phoneNo, old, password) {
      const account = world.findAccount(phoneNo);
      // The old password is the proof here, so no checked number is needed.
      if (account?.password !== old) refuse(wrongPassword);
      setPassword(account!, password);
    },
    modifyPhoneNo(userId, _old, phoneNo, code) {
      const account = session.ownerWith(userId);
      // An answer that got lost is asked for again.
      const isChanged = account.user.phoneNo === phoneNo;
      // Changing from A to B needs A checked earlier in this session and a code for B now. When
      // the account already has B, the call is a repeat and the check of A is skipped.
      if (!isChanged && session.checkedPhoneNo !== account.user.phoneNo) refuse(MyTransCode.验证码错误);
      world.sms.checkCode(phoneNo!, code);
      // The number may belong to this same account, as it does on a repeat; only another account
      // makes it taken.
      if ((world.findAccount(phoneNo) ?? account) !== account) refuse(phoneTaken);
      account.user.phoneNo = phoneNo;
      // The session must follow the new number, since the old one no longer leads to this account.
      session.checkedPhoneNo = phoneNo;
      account.changes.add('phoneNo');
      return world.recordOf(account);
    },
    modifyUserName(userId, nickname) {
      session.ownerWith(userId).user.nickname = nickname;
    },
    modifyUserPic(userId, picture) {
      session.ownerWith(userId).headImage = picture;
      return picture;
    },
    getUserHeadImage: (userId) => session.ownerWith(userId).headImage,
    modifyUserCity(city) {
      session.owner.user.city = city;
      return city;
    },

    modifyJSZAndDABM(_phoneNo, licenceNo, archiveNo) {
      // Stores the numbers without touching the status, unlike userAuthenticate, which also makes
      // the user a verified one.
      Object.assign(session.owner.user, { licenceNo, archiveNo });
      return '0000';
    },
    modifyUserJszStatus(userId) {
      session.ownerWith(userId).user.licenceChangeMark = '1';
    },
    delJSZ() {
      // Clears the licence and nothing else. The status and the record of changes stay, which
      // unbundlingJszhm does update.
      Object.assign(session.owner.user, { licenceNo: null, archiveNo: null });
      return world.recordOf(session.owner);
    },
    unbundlingJszhm(userId) {
      const account = session.ownerWith(userId);
      if (!account.user.licenceNo) refuse({ code: 'L-W11', message: '用户未绑定，无须解绑！' });
      if (account.changes.has('licenceNo')) refuse(changedLately);
      checkPayments(account);
      // The mark is set after the payments are checked. Set earlier, it would make the retry after
      // a payment refusal fail as a second change.
      account.changes.add('licenceNo');
      Object.assign(account.user, { licenceNo: null, archiveNo: null, status: UserStatus.已激活.code });
      return world.recordOf(account);
    },
    userAuthenticate(licenceNo, cardNo, _name, archiveNo) {
      const account = session.owner;
      Object.assign(account.user, { licenceNo, archiveNo, status: UserStatus.实名.code });
      // The card is added to the account under the same licence number that was just stored.
      world.addCard(account, licenceNo, cardNo);
      return world.recordOf(account);
    },
    getUserCardInfo: (userId) => session.ownerWith(userId).user.bankCards,
    saveUesrCardInfo: (holder, cardNo) => world.addCard(session.owner, holder, cardNo),
    userdelcardinfolist(ids) {
      const { user } = session.owner;
      // Without a list of ids no card is removed.
      user.bankCards = user.bankCards!.filter(({ id }) => !ids?.includes(id!));
      return world.recordOf(session.owner);
    },

    // The caller says how many it already has: with 20 held, it gets the next ten, starting at
    // index 20.
    getUserBusiness: (held) => session.owner.payments.slice(held ?? 0, (held ?? 0) + 10),
    delUserBusinessRecord(userId, orderNo) {
      const account = session.ownerWith(userId);
      // Records are dropped from the user's own list; the order itself stays in the world.
      account.payments = account.payments.filter((payment) => payment.orderNo !== orderNo);
    },
    userdelbusinesslist(userId, orderNos) {
      const account = session.ownerWith(userId);
      account.payments = account.payments.filter(({ orderNo }) => !orderNos?.includes(orderNo!));
    },

    getPushMessage(held, size, status, groupId) {
      const messages = world.messagesOf(session.owner, status, groupId);
      // With 10 held and a size of 5 this returns indexes 10 to 14. Without a size all messages
      // come back and the held count is ignored.
      return size ? messages.slice(held ?? 0, (held ?? 0) + size) : messages;
    },
    getNewPushMessages(status, groupId, since) {
      // The cases are reviewed before the messages are read, so whatever the review adds for the
      // owner is part of this answer.
      if (groupId === RemindEnum.快撤快赔.groupId) reviewCases(world.cases, session.owner);
      // Times are compared as text, which needs a format that sorts by time. A message pushed
      // exactly at the given time is left out.
      return world
        .messagesOf(session.owner, status, groupId)
        .filter(({ pushTime }) => !since || pushTime! > timeText(since));
    },
    updateMessageReadStatus(ids, status) {
      for (const message of session.owner.messages) {
        // Push ids are turned into text because the caller sends them as strings.
        if (ids?.includes(String(message.pushId))) message.readStauts = status;
      }
    },
    modifyUserPush(subscriptions) {
      const { user } = session.owner;
      const isReplaced = (old: { InfoId: number | null; PushTypeId: string | null }) =>
        subscriptions?.some(({ InfoId, PushTypeId }) => InfoId === old.InfoId && PushTypeId === old.PushTypeId);
      // A subscription is identified by InfoId and PushTypeId together. New ones replace those
      // with the same pair and the others stay, so the list never needs to be sent in full.
      user.pushTypes = [...user.pushTypes!.filter((old) => !isReplaced(old)), ...(subscriptions ?? [])];
      return world.recordOf(session.owner);
    },

    // The entry with region code -1 is left out of the choice.
    getCitys: () =>
      AppEnum.values
        .filter(({ regionCode }) => regionCode !== '-1')
        .map(({ city, regionCode }) => new Dictionary({ code: city, name: city, value: regionCode })),
    getAppServices: (city) =>
      ServiceInfo.values.map(({ code, name }) => {
        // Without a city the configured one is used. The services are the same for any city; just
        // the city fields differ.
        const cityName = city ?? MobileConstants_.cityName;
        const cityValue = AppEnum.fromCityName(cityName)?.regionCode;
        return new AppService({ cityName, cityValue, serviceCode: code, serviceName: name });
      }),
    getServiceInfosV3: (maps) => badges(maps!, world, session.owner),
    getAllServiceInfosByServiceTypeV3: (maps) => details(maps!, world, session.owner),
    getCarBelong(type) {
      const home = plateLetters.map((letter) => MobileConstants_.plateProvince + letter);
      if (type === QueryCarBelongType.允许登记的车辆.code) return home;
      // The home province gives 8 prefixes, one per letter, and the five other provinces add 40,
      // so the full list has 48.
      return [...home, ...otherProvinces.flatMap((province) => plateLetters.map((letter) => province + letter))];
    },
    getCurrentDate: () => DateUtil.formatDate(new Date()),
    // A clock set on the session decides the time here, while getCurrentDate goes by the real
    // date.
    getCurrentTime: () => timeText(session.clock ? inDays(0, session.clock) : new Date()),
    getVehicleLimitLine2: (date) => limitsOf(date!),

    advise(text, category) {
      console.log(`Advice (${category}): ${text}`);
    },
    adviseService: (text, serviceCode) => world.advices.add(session.owner.user.userId, serviceCode, text),
    getUadviseComments: (serviceCode, since) =>
      world.advices.of(session.owner.user.userId, serviceCode, since && timeText(since)),
    getComments1: (advices) => world.advices.repliesTo(advices!.map(({ adviseId }) => adviseId)),
    isContainEmoji: (text) => /\p{Extended_Pictographic}/u.test(text ?? ''),

    // Pages count from 0, so page 2 holds indexes 20 to 29. New comments are put in front, which
    // makes page 0 the latest.
    getXclkComment: (eventId, page) => world.talk.of(eventId).comments.slice(page * 10, page * 10 + 10),
    getXclkCommentCount: (eventId) => world.talk.of(eventId).comments.length,
    saveXclkComment(comment) {
      // Keeps the first three and last four characters: 12345678901 becomes 123****8901. Text
      // shorter than seven characters doesn't match and stays as it is. The comment itself is
      // changed, so the number is stored and returned masked.
      comment!.mobile = comment!.mobile?.replace(/^(...).*(....)$/, '$1****$2') ?? null;
      // The event id is the part before the first underscore: 17_3 belongs to event 17.
      world.talk.of(comment!.id!.split('_')[0]).comments.unshift(comment!);
      return comment;
    },
    getZanState: (eventId, device) => world.talk.of(eventId).likes.has(device),
    getZanValue: (eventId) => world.talk.of(eventId).likes.size,
    addZanValue(eventId, device) {
      const { likes } = world.talk.of(eventId);
      // A device can like an event once; a repeat returns false and leaves the count alone.
      if (likes.has(device)) return false;
      likes.add(device);
      return true;
    },
    getXclkShareSum: (eventId) => world.talk.of(eventId).shares,
    // Returns the count with this share included.
    addXclkShareSum: (eventId) => ++world.talk.of(eventId).shares,

    newExp(action) {
      const account = session.owner;
      // An action without a price is refused before the points change.
      const left = account.points + (prices[action ?? ''] ?? refuse(MyTransCode.经验值类型异常));
      // Points never drop below zero: watching a video costs 5, so with 3 points the answer is -2
      // and the 3 remain. The negative result tells the caller that it wasn't paid.
      if (left >= 0) account.points = left;
      return left;
    },
    // The day is stored as text and compared with today's, so the mark lapses by itself when the
    // date changes.
    getVideoExp: (userId) => session.ownerWith(userId).videoDay === DateUtil.formatDate(new Date()),
    updateVideoExp(userId) {
      session.ownerWith(userId).videoDay = DateUtil.formatDate(new Date());
    },
    getChoiceQuestions: () => questions,
    queryXxmfStudyState: (userId) => session.ownerWith(userId).studyState,
    updateXxmfStudyState(userId) {
      session.ownerWith(userId).studyState = '0';
    },
  };
};
