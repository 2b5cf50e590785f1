import { randomInt } from 'node:crypto';
import { MyTransCode } from '../src/shared/_enum/MyTransCode';
import { refuse } from './refuse';

/** Always works, so that nobody has to look into the terminal. */
const passCode = '1357';
const codesADay = 2;
const triesACode = 5;

/** Sends its messages to the terminal. */
export class Sms {
  private readonly codes = new Map<string, { readonly code: string; triesLeft: number }>();
  private readonly sent = new Map<string, number>();

  /** Counted for each purpose, as the limit is there to stop pestering, not registering. */
  sendCode(phoneNo: string, purpose: string) {
    const key = `${phoneNo} ${purpose}`;
    const count = (this.sent.get(key) ?? 0) + 1;
    if (count > codesADay) refuse({ code: 'SMS-05', message: '当天发送短信次数已达到两次[SMS-05]' });
    this.sent.set(key, count);
    const code = String(randomInt(10_000)).padStart(4, '0');
    this.codes.set(phoneNo, { code, triesLeft: triesACode });
    console.log(`SMS to ${phoneNo}: 您的验证码是${code}，30分钟内有效。`);
  }

  /** Four digits are soon guessed, so a code ends with its last wrong try. */
  checkCode(phoneNo: string, typed: string | null) {
    const sent = this.codes.get(phoneNo);
    if (typed === passCode || (sent && typed === sent.code)) return;
    if (sent && --sent.triesLeft === 0) this.codes.delete(phoneNo);
    refuse(MyTransCode.验证码错误);
  }
}
