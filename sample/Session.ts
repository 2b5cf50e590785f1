import { randomUUID } from 'node:crypto';
import { MyTransCode } from '../src/shared/_enum/MyTransCode';
import { refuse } from './refuse';
import type { Account, World } from './world';

/** What the server knows of one phone. A cookie finds it again. */
export class Session {
  readonly id = randomUUID();
  readonly world: World;
  /** What the latest verification picture shows. */
  captcha = '';
  /** The phone number that was proved by an SMS code. */
  checkedPhoneNo: string | null = null;
  /** The phone number that was proved by an SMS of the user's own. */
  ownSmsPhoneNo: string | null = null;
  /** The time of day, "HH:mm", that the city tells this phone; none for the real one. */
  clock: string | null = null;
  private account: Account | null = null;

  constructor(world: World) {
    this.world = world;
  }

  /** A login on another phone ends this one. */
  logIn(account: Account) {
    this.account = account;
    account.session = this;
    account.user.loginKey = randomUUID();
    return this.world.recordOf(account);
  }

  logOut() {
    this.account = null;
    this.checkedPhoneNo = null;
    this.ownSmsPhoneNo = null;
  }

  get visitor(): Account | null {
    if (this.account && this.account.session !== this) refuse(MyTransCode.登录密钥错误);
    return this.account;
  }

  /** For what only a logged-in user may do. */
  get owner(): Account {
    return this.visitor ?? refuse(MyTransCode.登录超时);
  }

  /** The app names the user in most calls: it has to be the one who is logged in. */
  ownerWith(userId: string | number | null): Account {
    const { owner } = this;
    if (String(owner.user.userId) !== String(userId)) throw new Error(`The user ${userId} is not logged in here`);
    return owner;
  }

  /** What a mirror records goes only to users who have activated it: anybody can read a plate. */
  hasMirrorOf(hphm: string | null): boolean {
    return this.visitor?.mirrors.has(hphm ?? '') ?? false;
  }

  checkCaptcha(typed: string | null) {
    if (typed !== null && ![this.captcha, '1357'].includes(typed.trim().toUpperCase())) refuse(MyTransCode.验证码错误);
  }

  /** A phone that only looked around needs no cookie. */
  get isWorthKeeping() {
    return this.account !== null || (this.checkedPhoneNo ?? this.ownSmsPhoneNo) !== null || this.captcha !== '';
  }
}
