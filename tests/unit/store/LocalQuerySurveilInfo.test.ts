/*
 * Checks that the last fines are stored per user in one edition and not at all in the other. The
 * edition comes from the environment, so it is stubbed before the imports, and the modules are
 * reset after each case.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stubStorage } from '../../support/memoryStorage';

const storage = stubStorage();

afterEach(() => {
  vi.unstubAllEnvs();
  vi.resetModules();
  storage.clear();
});

test.each([
  ['Lunvik', []],
  ['Movra', ['{"appSource":"Movra","userId":"7"}', '{"appSource":"Movra","userId":"8"}']],
])('the edition %s keeps the last fines of each user: %j', async (appName, keys) => {
  vi.stubEnv('LUNVIK_APP_NAME', appName);
  const { TraffRecordV2 } = await import('../../../src/shared/model/TraffRecordsV2');
  const { LocalQuerySurveilInfo, loadLocalQuerySurveilInfo, saveLocalQuerySurveilInfo } = await import(
    '../../../src/store/LocalQuerySurveilInfo'
  );
  const traffList = [new TraffRecordV2({ znj: '500', hphm: '奥A12345', fkje: '20000' })];
  const time = new Date(1_425_800_000_000);
  const info = { cxrq: time, lastModified: time, fkje: 20500, wfjf: 0, wzcs: 1, traffList };
  for (const userId of [7, 8]) saveLocalQuerySurveilInfo(new LocalQuerySurveilInfo(info), userId);

  // Dates are written as milliseconds in text form, and the fields follow a fixed order that
  // differs from the order given to the constructor.
  const text =
    '{"cxrq":"1425800000000","fkje":20500,"wfjf":0,"wzcs":1,"lastModified":"1425800000000",' +
    '"traffList":[{"fkje":"20000","hphm":"奥A12345","znj":"500"}]}';
  expect(storage.all()).toEqual(Object.fromEntries(keys.map((key) => [`LocalQuerySurveilInfo.${key}`, text])));
  // Where nothing was stored, loading yields nothing and the optional chaining gives undefined.
  expect(loadLocalQuerySurveilInfo(8)?.traffList).toEqual(keys.length ? traffList : undefined);
});
