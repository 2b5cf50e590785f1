/*
 * Times in this process, without a browser, how `readReply` turns one written reply back into
 * objects. The text is made once, outside the timed part, and the median of 31 runs keeps slow
 * first ones from weighing in.
 */
import { readReply } from '../../../src/shared/rpc/call';
import { writeReply } from '../../../src/shared/rpc/serve';
import { TraffRemoteService } from '../../../src/shared/TraffRemoteService';
import { manyFines } from '../../../tests/support/manyFines';
import { median, print } from '../figures';

/** The largest reply that a user may get: a thousand fines of one vehicle. */
export async function measure(): Promise<void> {
  const reply = writeReply(TraffRemoteService, 'queryTraffsV2', manyFines(1000));
  const times = Array.from({ length: 31 }, () => {
    const start = performance.now();
    readReply(TraffRemoteService, 'queryTraffsV2', reply);
    return performance.now() - start;
  });
  print('1,000 records, text to objects (Node, not slowed)', median(times), 'ms', 10);
}
