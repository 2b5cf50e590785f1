/*
 * Takes the same walk five times, each through its own call of `atHome`, and prints the median for
 * each step: first the responses of the whole walk, then its longest frames.
 */
import type { Bench } from '../Bench';
import { median, print } from '../figures';
import type { Phone } from '../Phone';

/** Each screen is opened for the first time, which is the slowest. */
const walk = [
  ['home to a chat', /车辆违章/],
  ['back to home', '返回'],
  ['home to the fines', /车辆违法$/],
  ['the fines to a form', '其它车辆'],
  ['back to the fines', '返回'],
  ['a fine to its payment', '办理'],
] as const;

/** A walk through screens of every kind. */
export async function measure(bench: Bench): Promise<void> {
  const walks: Awaited<ReturnType<typeof takeWalk>>[] = [];
  for (let run = 0; run < 5; run++) walks.push(await bench.atHome(takeWalk));
  for (const [figure, what, aim] of [
    ['response', 'tap to next frame', 100],
    ['longestFrame', 'longest frame until it has slid', 50],
  ] as const) {
    for (const [at, [step]] of walk.entries()) {
      print(`${what}: ${step}`, median(walks.map((steps) => steps[at][figure])), 'ms', aim);
    }
  }
}

/**
 * Each button is looked for on the screen that the step before has opened, so the order of `walk`
 * matters. The rest between taps keeps the work of one step out of the figures of the next.
 */
async function takeWalk(phone: Phone) {
  const steps = [];
  for (const [, name] of walk) {
    steps.push(await phone.tap(phone.button(name)));
    await phone.rest();
  }
  return steps;
}
