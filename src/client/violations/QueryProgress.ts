/** Counts slowly while the server is asked, and quickly to the end once it has answered: then the answer shows. */
export class QueryProgress {
  private readonly onTick: (percent: number) => void;
  private percent = 0;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor(onTick: (percent: number) => void) {
    this.onTick = onTick;
    this.count(100);
  }

  finish(): Promise<void> {
    return this.count(10);
  }

  private count(ms: number): Promise<void> {
    clearInterval(this.timer);
    return new Promise((resolve) => {
      this.timer = setInterval(() => {
        if (this.percent < 100) {
          this.onTick(this.percent++);
        } else {
          clearInterval(this.timer);
          resolve();
        }
      }, ms);
    });
  }
}
