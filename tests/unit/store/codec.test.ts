/*
 * Pins down the JSON text that a codec built from a table of field types writes, and how forgiving
 * it is when it reads. Two table-driven suites share one bean class: the first goes from record to
 * text and back, the second from text to record only, comparing with a bean made from the expected
 * values. The remaining tests cover texts that throw, list elements that come back as real class
 * instances, and a plain class with one field kept out of the text.
 */
import { describe, expect, test } from 'vitest';
import {
  boolean,
  codec,
  codecOf,
  date,
  double,
  int,
  leftOut,
  list,
  long,
  nested,
  plainBoolean,
  plainDouble,
  plainInt,
  string,
} from '../../../src/store/codec';
import { JSONSerializableBean } from '../../../src/store/JSONSerializableBean';

class Part extends JSONSerializableBean({ name: string }) {
  shout() {
    return `${this.name}!`;
  }
}

class Sample extends JSONSerializableBean({
  flag: plainBoolean,
  only: nested(Part),
  price: plainDouble,
  count: plainInt,
  open: boolean,
  rate: double,
  size: int,
  far: long,
  name: string,
  day: date,
  names: list(string),
  parts: list(Part),
}) {}

const sample = codecOf(Sample);
/**
 * Lists are written even when empty, unlike other missing values, so this tail ends the text of
 * any case that sets neither list.
 */
const lists = '"names":[],"parts":[]';

describe('writes', () => {
  test.each<[string, Partial<Sample>, string]>([
    ['nothing of an empty record but its lists', {}, `{${lists}}`],
    ['no plain zeros', { flag: false, price: 0, count: 0 }, `{${lists}}`],
    [
      'the zeros of what may be missing',
      { open: false, rate: 0, size: 0, far: 0, name: '', day: new Date(0) },
      `{"open":false,"rate":0,"size":0,"far":"0","name":"","day":"0",${lists}}`,
    ],
    [
      'long numbers and times as texts',
      { far: -1500, day: new Date(1418868000000) },
      `{"far":"-1500","day":"1418868000000",${lists}}`,
    ],
    [
      'keys in the order of the table',
      { parts: [new Part({ name: 'a' })], names: ['b', 'c'], count: 3, only: new Part(), flag: true },
      '{"flag":true,"only":{},"count":3,"names":["b","c"],"parts":[{"name":"a"}]}',
    ],
    ['texts as they are', { name: '奥A/"\\\n\u0001' }, `{"name":"奥A/\\"\\\\\\n\\u0001",${lists}}`],
  ])('%s', (_, values, text) => {
    expect(sample.encode(new Sample(values))).toBe(text);
    expect(sample.decode(text)).toEqual(new Sample(values));
  });
});

describe('reads', () => {
  // Numbers are cut towards zero and held within 32 bits: -12.7 gives -12, and 3e10 gives
  // 2147483647. A value of the wrong kind falls back for its own field alone, so the rest of the
  // record is still read.
  test.each<[string, Partial<Sample>]>([
    ['{"size":12.7,"count":-12.7}', { size: 12, count: -12 }],
    ['{"size":3e10,"count":-3e10}', { size: 2147483647, count: -2147483648 }],
    ['{"size":"12","count":"12"}', { size: 0, count: 0 }],
    ['{"open":1,"flag":1}', { open: true, flag: true }],
    ['{"open":"true","flag":2}', { open: false, flag: false }],
    ['{"far":12.7}', { far: 12 }],
    ['{"name":12}', { name: null }],
    ['{"day":1418868000000}', { day: new Date(1418868000000) }],
    ['{"day":"-5"}', { day: new Date(-5) }],
    ['{"day":"2014-12-18T02:00:00Z"}', { day: new Date(1418868000000) }],
    ['{"day":"soon"}', { day: new Date(0) }],
    ['{"size":null,"count":null,"names":null,"only":null}', { size: null, count: 0, names: [], only: null }],
    ['{"unknown":1}', {}],
    ['5', {}],
    ['[]', {}],
  ])('%s', (text, values) => {
    expect(sample.decode(text)).toEqual(new Sample(values));
  });

  // Broken JSON throws, but so do texts that parse: a bare null, a long that isn't a number, and
  // null as an element of a bean list.
  test.each(['', 'null', '{"name":', '{"far":"12a"}', '{"far":""}', '{"parts":[null]}'])('refuses %j', (text) => {
    expect(() => sample.decode(text)).toThrow();
  });

  test('elements with their methods', () => {
    expect(sample.decode('{"parts":[{"name":"a"}]}')?.parts[0].shout()).toBe('a!');
  });

  test('a missing key over what a new record holds, but not over what is left out', () => {
    class Quote {
      type: string | null = 'car';
      note: string | null = 'fresh';
    }
    const quote = codec(Quote, { type: string, note: leftOut });
    expect(quote.encode(new Quote())).toBe('{"type":"car"}');
    // The missing `type` becomes null although a new Quote holds 'car', while `note` isn't in the
    // codec's hands and stays 'fresh'.
    expect(quote.decode('{}')).toEqual({ type: null, note: 'fresh' });
    // @ts-expect-error Each field is named, so that none is forgotten.
    codec(Quote, { type: string });
  });
});
