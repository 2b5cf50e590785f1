declare global {
  var stopwatch: ReturnType<typeof installStopwatch>;
}

/** Runs in the page before any script of the app, so it can use nothing from outside itself. */
export function installStopwatch() {
  const observe = (type: string, onEntry: (entry: PerformanceEntry) => void) => {
    const options = { type, durationThreshold: 16 };
    new PerformanceObserver((list) => list.getEntries().forEach(onEntry)).observe(options);
  };
  const nextFrame = () => new Promise(requestAnimationFrame);
  let onDrawn = (_time: number) => {};
  let frames = 0;
  let longestFrame = 0;
  let response = 0;

  const watch = {
    /** When the text that was watched for came on the display. */
    drawn: Promise.resolve(0),
    /** The browser tells only of those over 50 ms. */
    longestTask: 0,

    /** The browser tells when a marked text is on the display. What the splash covers isn't marked. */
    watchFor(selector: string): void {
      const changes = new MutationObserver(() => {
        const element = document.querySelector(selector);
        if (!element || document.getElementById('welcome')) return;
        element.setAttribute('elementtiming', '');
        changes.disconnect();
      });
      changes.observe(document, { childList: true, subtree: true });
      watch.drawn = new Promise((resolve, reject) => {
        onDrawn = resolve;
        setTimeout(() => reject(new Error(`No text of "${selector}" was drawn`)), 30_000);
      });
    },

    /** Frames are counted from before the touch: the one that builds and lays out a screen is the longest. */
    async begin(selector?: string): Promise<void> {
      if (selector) watch.watchFor(selector);
      await nextFrame();
      [longestFrame, response] = [0, 0];
      let last = performance.now();
      const count = () => {
        const now = performance.now();
        longestFrame = Math.max(longestFrame, now - last);
        last = now;
        frames = requestAnimationFrame(count);
      };
      frames = requestAnimationFrame(count);
    },

    /** `response` runs from the touch to the next frame on the display, in steps of 8 ms. */
    async end() {
      await watch.drawn;
      // Some screens leave a moment after the tap.
      for (let still = 0; still < 12; still = document.querySelector('.sliding') ? 0 : still + 1) await nextFrame();
      cancelAnimationFrame(frames);
      return { response, longestFrame };
    },
  };

  observe('element', ({ startTime }) => {
    onDrawn(startTime);
    console.debug('drawn');
  });
  observe('longtask', ({ duration }) => {
    watch.longestTask = Math.max(watch.longestTask, duration);
  });
  observe('event', ({ duration }) => {
    response = Math.max(response, duration);
  });
  globalThis.stopwatch = watch;
  return watch;
}
