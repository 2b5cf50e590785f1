import { createFines, toRecordV2 } from '../../sample/data/fines';
import { QuerySurveilResponseV2 } from '../../src/shared/model/QuerySurveilResponseV2';

/** The sample city's fines over and over, as the reply about one vehicle. */
export function manyFines(count: number): QuerySurveilResponseV2 {
  const fines = createFines();
  const traffRecords = Array.from({ length: count }, (_, at) =>
    toRecordV2({ ...fines[at % fines.length], number: `${807320204127000 + at}` }, null),
  );
  return new QuerySurveilResponseV2({ cllx: 'K33', traffRecords });
}
