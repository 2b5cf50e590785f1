import { type CallOptions, send } from '../calls';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { fetchAdvices, holds, keepLine, loadLine, OutgoingAdvice, unsentTexts, without } from '../session/advices';
import type { ButtomBarWidget } from './ButtomBarWidget';

interface Sending extends Pick<CallOptions<unknown>, 'wait'> {
  readonly fail: (failure: unknown) => void;
  /** Asks whether the desk takes such a text; one that it doesn't take comes back. */
  readonly isFit?: () => Promise<boolean>;
}

/**
 * The line in which the user writes to a service's desk. What stands there is found again, whatever ends the screen, and
 * so is a text that didn't arrive.
 */
export class DeskLine {
  private readonly serviceCode: string;
  private readonly bar: ButtomBarWidget;
  /** The times of what the chat shows. */
  private readonly shownTimes: () => readonly (Date | null)[];
  private readonly userId = MySession.workerId;
  /** What stands in the line although it was sent: it hasn't arrived, as far as the phone knows. */
  private unsent: readonly string[];
  /** Not before the server has said what has arrived, nor once the screen is left. */
  private mayTakeBack = false;

  constructor(serviceCode: string, bar: ButtomBarWidget, shownTimes: DeskLine['shownTimes']) {
    this.serviceCode = serviceCode;
    this.bar = bar;
    this.shownTimes = shownTimes;
    const text = loadLine(serviceCode, this.userId);
    this.unsent = unsentTexts(serviceCode).filter((sent) => holds(text, sent));
    if (text) bar.showText(text);
  }

  /** True once it has arrived, false for a text that isn't fit, nothing after a failure or when the screen was left. */
  async send(text: string, { wait = false, fail, isFit }: Sending): Promise<boolean | undefined> {
    const { serviceCode, bar, unsent } = this;
    let writtenSince = '';
    if (unsent.some((sent) => holds(text, sent))) {
      // The text may have arrived, and only the answer have been lost.
      if (!(await fetchAdvices(serviceCode, { wait, fail }))) return undefined;
      this.update();
      const hasArrived = (sent: string) => !this.unsent.includes(sent);
      text = unsent.filter(hasArrived).reduce(without, text).trim();
      if (!text) return true;
      const line = bar.textBox.getText().trim();
      // Changed since the tap, or sent by another one.
      if (!line.startsWith(text)) return undefined;
      writtenSince = line.slice(text.length).trim();
    }
    bar.textBox.setValue(writtenSince);
    const advice = new OutgoingAdvice(serviceCode, text, this.shownTimes());
    this.file();
    const post = async (nextStep: () => void) => {
      if (isFit) {
        if (!(await isFit())) return null;
        nextStep();
      }
      return Number(await MyRPC.user().adviseService(text, serviceCode));
    };
    const sent = await send((nextStep) => advice.follow(post(nextStep)), {
      // The line is empty again: whatever is sent next is another text.
      about: advice,
      wait,
      keep: (id) => id === undefined || advice.keep(id),
      fail: (failure) => {
        this.takeBack();
        fail(failure);
      },
    });
    return sent && sent.value !== null;
  }

  /** Once the screen stands: what an earlier visit left behind may have arrived, and only the server knows. */
  async lookBack(): Promise<void> {
    const { serviceCode } = this;
    if (unsentTexts(serviceCode).length) {
      if (!MySession.loginUser) return;
      let hasFailed = false;
      const fail = () => {
        hasFailed = true;
      };
      if (!(await fetchAdvices(serviceCode, { fail })) && !hasFailed) return;
    }
    this.mayTakeBack = true;
    this.takeBack();
  }

  takeBack(): void {
    // A page that is being reloaded fails its calls as well, and must leave their texts to the next one.
    setTimeout(() => {
      // An ended login leads away from here, and back to a new screen.
      if (this.mayTakeBack && MySession.loginUser) this.update();
    });
  }

  /** Keeps what stands in the line. */
  file(): void {
    const text = this.bar.textBox.getText();
    const isWanted = (sent: string) => holds(text, sent);
    const unwanted = this.unsent.filter((sent) => !isWanted(sent));
    this.unsent = this.unsent.filter(isWanted);
    keepLine(this.serviceCode, this.userId, text, unwanted);
  }

  leave(): void {
    this.mayTakeBack = false;
  }

  /** A text that hasn't arrived comes back; one that turns out to have arrived leaves the line. */
  private update(): void {
    const { bar, unsent } = this;
    const line = bar.textBox.getText();
    this.unsent = unsentTexts(this.serviceCode);
    const back = this.unsent.filter((sent) => !unsent.includes(sent));
    const rest = unsent.filter((sent) => !this.unsent.includes(sent)).reduce(without, line);
    const text = [...back, rest].filter(Boolean).join(' ');
    if (text !== line) bar.showText(text);
  }
}
