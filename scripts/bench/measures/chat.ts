import { storedTalk } from '../../../tests/support/storedTalk';
import type { Bench } from '../Bench';
import { medians, print } from '../figures';

/** A long chat against a short one, from the place change until its rows are drawn. */
export async function measure(bench: Bench): Promise<void> {
  for (const view of ['SetupClwzServiceView', 'SetupClwzServingMainView']) {
    const open = (count: number) => () =>
      bench.atHome(async (phone) => {
        const { page } = phone;
        await page.evaluate((items) => void Object.assign(localStorage, items), storedTalk(10001, 'clwz', count / 2));
        const go = () => page.evaluate((token) => location.assign(`#${token}`), `TraffPlace:${view}`);
        return phone.during(go, '.chatBox .content');
      });
    const { short, long } = await medians(5, { short: open(10), long: open(500) });
    print(`longest frame when ${view} opens with 10 messages`, short.longestFrame, 'ms');
    print('  with 500', long.longestFrame, 'ms');
    print('  against 10', long.longestFrame / short.longestFrame, 'times', 2);
  }
}
