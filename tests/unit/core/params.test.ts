/*
 * Checks how far one removal reaches among filed parameters when it is given a single parameter, a
 * place or that place's key.
 */
import { expect, test } from 'vitest';
import { clientFactory } from '../../../src/client/core/MyFactoryImpl';
import { type Param, type ParamGroup, param } from '../../../src/client/core/params';
import { PayPlace } from '../../../src/client/places';

test.each<[string, Param<unknown> | ParamGroup, (string | null)[]]>([
  ['a parameter', param(PayPlace.key, 'A'), [null, 'b', 'c']],
  ['a place', PayPlace, [null, null, 'c']],
  ['a key', PayPlace.key, [null, null, 'c']],
])('%s takes out no more than it names', (_, dropped, left) => {
  // The third shares the 'A' with the first but has another key, so a removal that looked at 'A'
  // alone would show.
  const filed = [param<string>(PayPlace.key, 'A'), param<string>(PayPlace.key, 'B'), param<string>('other', 'A')];
  for (const [at, value] of ['a', 'b', 'c'].entries()) clientFactory.putParam(filed[at], value);
  clientFactory.removeParams(dropped);
  expect(filed.map((one) => clientFactory.getParam(one))).toEqual(left);
});
