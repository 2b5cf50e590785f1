/*
 * Times the reading of one large reply, apart from the writing of it: the reply is written once
 * and read thirty times.
 */
import { QuerySurveilResponseV2 } from '../src/shared/model/QuerySurveilResponseV2';
import { TraffRecordV2 } from '../src/shared/model/TraffRecordsV2';
import { readReply as read } from '../src/shared/rpc/call';
import { writeReply } from '../src/shared/rpc/serve';
import { TraffRemoteService } from '../src/shared/TraffRemoteService';

/** Milliseconds for the largest reply that a user may get: a thousand fines of one vehicle. */
export function readReply(): number {
  const traffRecords = Array.from(
    { length: 1000 },
    (_, at) =>
      new TraffRecordV2({ xh: `80730${at}`, wfdz: `中山路${at}号`, fkje: '20000', wfsj: '2015-03-08 14:25:00' }),
  );
  const reply = writeReply(TraffRemoteService, 'queryTraffsV2', new QuerySurveilResponseV2({ traffRecords }));
  const times = Array.from({ length: 30 }, () => {
    const start = performance.now();
    read(TraffRemoteService, 'queryTraffsV2', reply);
    return performance.now() - start;
  });
  // In ascending order, index 15 of 30 is the upper of the two middle times, so a slow first read
  // hardly moves the result.
  return times.sort((a, b) => a - b)[15]!;
}
