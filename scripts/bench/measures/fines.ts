import { TraffRemoteService } from '../../../src/shared/TraffRemoteService';
import { manyFines } from '../../../tests/support/manyFines';
import type { Bench } from '../Bench';
import { medians, print } from '../figures';

/** A long list against a short one, from the tap on home until its rows are drawn. */
export async function measure(bench: Bench): Promise<void> {
  const open = (count: number) => () =>
    bench.atHome(async (phone) => {
      await bench.reply(TraffRemoteService, 'queryTraffsV2', manyFines(count));
      return phone.tap(phone.button(/车辆违法$/), '.ViolationsDetailPanel_title b');
    });
  const { short, long } = await medians(5, { short: open(50), long: open(1000) });
  print('longest frame when 50 fines open', short.longestFrame, 'ms');
  print('longest frame when 1,000 fines open', long.longestFrame, 'ms');
  print('  against 50', long.longestFrame / short.longestFrame, 'times', 2);
}
