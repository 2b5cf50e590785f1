import { type CallOptions, send } from '../calls';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { fetchAdvices, hasUnsentAdvices, keepDraft, OutgoingAdvice, takeUnsentTexts } from '../session/advices';
import type { MTextBox } from '../ui/form/MTextBox';

interface Bar {
  readonly textBox: MTextBox;
  takeBack(text: string): void;
}

interface Sending extends Pick<CallOptions<unknown>, 'wait'> {
  readonly fail: (failure: unknown) => void;
  /** Asks whether the desk takes such a text. */
  readonly isFit?: () => Promise<boolean>;
}

/**
 * The line in which the user writes to a service's desk. A text that doesn't arrive is back in it, and so is at the next
 * visit whatever stood there.
 */
export class DeskLine {
  private readonly serviceCode: string;
  private readonly bar: Bar;
  private readonly userId = MySession.getUserId(true);
  /** Not before the server has said what has arrived, nor once the screen is left. */
  private mayTakeBack = false;

  constructor(serviceCode: string, bar: Bar) {
    this.serviceCode = serviceCode;
    this.bar = bar;
  }

  /** True once it has arrived, false for a text that isn't fit, nothing after a failure or when the screen was left. */
  async send(text: string, { wait = false, fail, isFit }: Sending): Promise<boolean | undefined> {
    const { serviceCode, bar } = this;
    bar.textBox.setValue('');
    const advice = new OutgoingAdvice(serviceCode, text);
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
      keep: (id) => advice.keep(id),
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
    if (hasUnsentAdvices(serviceCode)) {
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
      if (!this.mayTakeBack || !MySession.loginUser) return;
      const text = takeUnsentTexts(this.serviceCode);
      if (text) this.bar.takeBack(text);
    });
  }

  leave(): void {
    this.mayTakeBack = false;
    const { userId } = this;
    if (userId !== null && userId === MySession.getUserId(true))
      keepDraft(this.serviceCode, this.bar.textBox.getText());
  }
}
