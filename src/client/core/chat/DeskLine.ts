import { type CallOptions, send } from '../calls';
import { MyRPC } from '../MyRPC';
import { MySession } from '../MySession';
import { fetchAdvices, hasUnsentAdvices, OutgoingAdvice, takeUnsentAdvices } from '../session/advices';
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

/** The line in which the user writes to a service's desk. A text that doesn't arrive is back in it, at the next visit if need be. */
export class DeskLine {
  private readonly serviceCode: string;
  private readonly bar: Bar;
  private isLookingBack = true;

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
    this.isLookingBack = false;
    this.takeBack();
  }

  takeBack(): void {
    if (this.isLookingBack) return;
    // A page that is being reloaded fails its calls as well, and must leave their texts to the next one.
    setTimeout(() => {
      // An ended login leads away from here, and back to a new screen.
      if (!MySession.loginUser) return;
      const text = takeUnsentAdvices(this.serviceCode);
      if (text) this.bar.takeBack(text);
    });
  }
}
