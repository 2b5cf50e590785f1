import { storedTalk } from '../../../tests/support/storedTalk';
import type { Bench } from '../Bench';
import { medians, print } from '../figures';
import { storedPushes, userId } from '../storedPushes';

/**
 * What each chat shows, for so many messages. A pushed one stands between every second question and the next, so that both
 * chats end with the same rows.
 */
const chats: Record<string, (count: number) => Record<string, string>> = {
  SetupClwzServiceView: (count) => ({
    ...storedTalk(userId, 'clwz', count * 0.4),
    ...storedPushes('clwz', 2, count * 0.2),
  }),
  SetupClwzServingMainView: (count) => storedTalk(userId, 'clwz', count / 2),
};

/** A long chat against a short one, opened from home for the first time since the start, until its rows are drawn. */
export async function measure(bench: Bench): Promise<void> {
  for (const [view, stored] of Object.entries(chats)) {
    const open = (count: number) => () =>
      bench.atHome((phone) => {
        const go = () => phone.page.evaluate((token) => location.assign(`#${token}`), `TraffPlace:${view}`);
        return phone.during(go, '.chatBox .content');
      }, stored(count));
    const { short, long } = await medians(5, { short: open(10), long: open(500) });
    print(`longest frame when ${view} opens with 10 messages`, short.longestFrame, 'ms');
    print('  with 500', long.longestFrame, 'ms');
    print('  against 10', long.longestFrame / short.longestFrame, 'times', 1.1);
  }
}
