/*
 * Pins down the text format of calls and replies, in which values refer by number to a table of
 * texts. Calls are written, compared character by character and read back; replies are given as
 * literal text and read into values, records or failures. Some cases use services made up on the
 * spot, to try combinations of kinds that the real methods don't offer. The expected texts are
 * what the other end understands, so a change in them is a change of the protocol.
 */
import { describe, expect, test } from 'vitest';
import { EtcRemoteService } from '../../../src/shared/EtcRemoteService';
import { HljsRemoteService } from '../../../src/shared/HljsRemoteService';
import { InsuranceRemoteServer } from '../../../src/shared/InsuranceRemoteServer';
import { MobilePayRemoteService } from '../../../src/shared/MobilePayRemoteService';
import { AllRoadSpeedInfo } from '../../../src/shared/model/AllRoadSpeedInfo';
import { EtcBill } from '../../../src/shared/model/EtcBill';
import type { EtcQueryBillResp } from '../../../src/shared/model/EtcQueryBillResp';
import { JszRequest } from '../../../src/shared/model/JszRequest';
import { Address } from '../../../src/shared/model/map/Address';
import { MobilePayRequest } from '../../../src/shared/model/pay/MobilePayRequest';
import { QuerySurveilRequest } from '../../../src/shared/model/QuerySurveilRequest';
import { TraffRecord } from '../../../src/shared/model/TraffRecords';
import { TraffRecordV2 } from '../../../src/shared/model/TraffRecordsV2';
import { RoadRemoteService } from '../../../src/shared/RoadRemoteService';
import { readReply, writeCall } from '../../../src/shared/rpc/call';
import { IncompatibleServiceFailure, SerializationFailure } from '../../../src/shared/rpc/failures';
import { type KindLike, list, nullableInt, text } from '../../../src/shared/rpc/record';
import { readCall } from '../../../src/shared/rpc/serve';
import { method, nothing, type Service, service } from '../../../src/shared/rpc/service';
import { WebTransException } from '../../../src/shared/rpc/WebTransException';
import { TraffRemoteService } from '../../../src/shared/TraffRemoteService';
import { VersionRemoteService } from '../../../src/shared/VersionRemoteService';

const area = new Address({ city: 'Vessa' });

/**
 * In each written call the third number counts the texts that follow, and later numbers point to
 * them, starting from 1. For logError there are 7 texts; 1|2|3|4 are address, service hash,
 * service and method, 2 is the number of parameters, 5|5 their types, and 6|7 the two arguments. A
 * null is 0. An object met again is written as its negative position among the objects so far: in
 * the list of two areas the list is the first object and the area the second, hence -2.
 */
const requests: [title: string, service: Service, method: string, args: unknown[], written: string][] = [
  [
    'no parameters',
    TraffRemoteService,
    'getAddrssInfo',
    [],
    '7|0|4|http://h/|AE7D48809F6A198AFEAB512CAC53451F|com.kavru.mobile.shared.TraffRemoteService|getAddrssInfo|' +
      '1|2|3|4|0|',
  ],
  [
    'characters with a meaning of their own, a line feed',
    VersionRemoteService,
    'logError',
    ['a|b\\c\0d', 'line\nnext'],
    '7|0|7|http://h/|99CB624E8AD661CEC498C3683CF4CF3C|com.kavru.mobile.shared.VersionRemoteService|logError|' +
      'std.lang.String/2004016611|a\\!b\\\\c\\0d|line\nnext|1|2|3|4|2|5|5|6|7|',
  ],
  [
    'Chinese, an emoji, an empty text, null, the same text twice',
    TraffRemoteService,
    'XxmfCheckData',
    ['奥😀', '', null, '奥😀', null],
    '7|0|7|http://h/|AE7D48809F6A198AFEAB512CAC53451F|com.kavru.mobile.shared.TraffRemoteService|XxmfCheckData|' +
      'std.lang.String/2004016611|\\u5965\\ud83d\\ude00||1|2|3|4|5|5|5|5|5|5|6|7|0|6|0|',
  ],
  [
    'a record with enumerations, one of two methods of a name',
    TraffRemoteService,
    'queryJszByEffectiveness',
    [new JszRequest({ dabh: '42', jszh: '1101', jszType: 'other' }), 'Today'],
    '7|0|11|http://h/|AE7D48809F6A198AFEAB512CAC53451F|com.kavru.mobile.shared.TraffRemoteService|queryJsz|' +
      'com.kavru.mobile.shared.model.JszRequest/1309548123|std.lang.String/2004016611|42|' +
      'com.kavru.mobile.shared.model.JszRequest$JszFlow/1447316537|' +
      'com.kavru.mobile.shared.model.JszRequest$JszType/3864138828|1101|Today|' +
      '1|2|3|4|2|5|6|5|0|7|8|0|9|1|10|0|11|',
  ],
  [
    'names in upper case first, flags, a date',
    TraffRemoteService,
    'queryTraffsV2',
    [new QuerySurveilRequest({ hphm: 'A1', Ciyt: 'Vessa', collect: true, lastModified: new Date(64) })],
    '7|0|8|http://h/|AE7D48809F6A198AFEAB512CAC53451F|com.kavru.mobile.shared.TraffRemoteService|queryTraffsV2|' +
      'com.kavru.mobile.shared.model.QuerySurveilRequest/51198903|Vessa|A1|std.util.Date/3385151746|' +
      '1|2|3|4|1|5|5|6|0|0|0|0|1|0|7|0|8|BA|0|',
  ],
  [
    'one object in two places',
    TraffRemoteService,
    'getAllRoadLineInfo',
    [[area, area], null],
    '7|0|9|http://h/|AE7D48809F6A198AFEAB512CAC53451F|com.kavru.mobile.shared.TraffRemoteService|getAllRoadLineInfo|' +
      'std.util.List|std.lang.String/2004016611|std.util.ArrayList/1001|' +
      'com.kavru.mobile.shared.model.map.Address/3403167852|Vessa|1|2|3|4|2|5|6|7|2|8|9|0|0|-2|0|',
  ],
  [
    'a map whose values say their type themselves: equal numbers are two objects, equal texts one',
    MobilePayRemoteService,
    'doPay',
    [
      new MobilePayRequest({
        bizType: 'M',
        cashAmount: 100,
        extParams: new Map<string, unknown>([
          ['Amount', 100],
          ['Xm', 'Xm'],
        ]),
      }),
    ],
    '7|0|11|http://h/|01A0BAD4BF5EF52DE5B279807881E82C|com.kavru.mobile.shared.MobilePayRemoteService|doPay|' +
      'com.kavru.mobile.shared.model.pay.MobilePayRequest/3475043010|M|std.lang.Integer/3438268394|' +
      'std.util.HashMap/1797211028|std.lang.String/2004016611|Amount|Xm|' +
      '1|2|3|4|1|5|5|0|6|0|7|100|8|2|9|10|7|100|9|11|-6|0|0|0|0|',
  ],
  [
    'a map of 64-bit numbers, an argument that callers do not give',
    HljsRemoteService,
    'HljsCheckUnbunding',
    [new Map([['c', -1]])],
    '7|0|9|http://h/|7A88E3930167FC69661D3F4A50F55E50|com.kavru.mobile.shared.HljsRemoteService|HljsCheckUnbunding|' +
      'std.util.HashMap/1797211028|I|std.lang.String/2004016611|c|std.lang.Long/4227064769|' +
      '1|2|3|4|2|5|6|5|1|7|8|9|P__________|500|',
  ],
  [
    'plain and boxed numbers',
    InsuranceRemoteServer,
    'getInsureUserByInsureidOrPhoneNo',
    [7, [3, 3], null, 30, 114.3],
    '7|0|9|http://h/|C6BF79126EE397C7CA174578AC37D199|com.kavru.mobile.shared.InsuranceRemoteServer|' +
      'getInsureUserByInsureidOrPhoneNo|std.lang.Integer/3438268394|std.util.List|std.lang.String/2004016611|D|' +
      'std.util.ArrayList/1001|1|2|3|4|5|5|6|7|8|8|5|7|9|2|5|3|5|3|0|30|114.3|',
  ],
];

describe('a call', () => {
  test.each(requests)('%s', (_, service, name, args, written) => {
    expect(writeCall(service, name, args, 'http://h/')).toBe(written);
    // Reading must give back just what the caller passed: the 500 that HljsCheckUnbunding adds by
    // itself is in the text, but not among the arguments.
    expect(readCall(written, [service])).toEqual({ service, name, args });
  });

  test.each<[title: string, entryName: string, kind: KindLike, value: unknown]>([
    ['a list to a service that only answers with lists', 'analyse', list(text), ['a']],
    ['a boxed number to a service that knows only texts', 'version', nullableInt, 1],
    ['a record that the service does not know', 'accident', () => Address, area],
    ['a number that is none', 'user', nullableInt, Number.NaN],
  ])('refuses %s', (_, entryName, kind, value) => {
    // The method is made up around the kind under test, while the entry name is that of a real
    // service. The failure must come while writing, before anything could be sent.
    const made = service('Made', entryName, '', { take: method([kind], nothing) });
    expect(() => writeCall(made, 'take', [value], '')).toThrow(SerializationFailure);
  });
});

/**
 * Two texts with the quotes between them but without the outer ones, which the reply below adds.
 * Together with Vessa its table has three texts.
 */
const road = 'std.util.ArrayList/1001","com.kavru.mobile.shared.model.map.Address/3403167852';

describe('a reply', () => {
  test.each<[title: string, service: Service, method: string, reply: string, value: unknown]>([
    ['a text', TraffRemoteService, 'getAddrssInfo', "//OK[1,['abc'],0,7]", 'abc'],
    [
      'both kinds of quotes, all kinds of escapes',
      TraffRemoteService,
      'getAddrssInfo',
      String.raw`//OK[2,['a',"it's \"\u5965\x41\n\\\0\/"],0,7]`,
      'it\'s "奥A\n\\\0/',
    ],
    ['a number', RoadRemoteService, 'getRoadLineNum', '//OK[-12,[],0,7]', -12],
    ['null', TraffRemoteService, 'queryWfdm', '//OK[0,[],0,7]', null],
    ['nothing', TraffRemoteService, 'getCheckPhoneNoCode', '//OK[[],0,7]', undefined],
  ])('gives %s', (_, service, name, reply, value) => {
    // Compares by identity, so null and undefined differ: a method that answers nothing must not
    // give null.
    expect(readReply(service, name, reply)).toBe(value);
  });

  test('gives the same record where the server had the same', () => {
    // Values are read from the back. After version 7, flag 0 and the texts come 1 for the list's
    // type, 2 for its length, 2 for an Address, 3 for Vessa and two null fields; then -2 repeats
    // the second object read, the first Address.
    const reply = `//OK[-2,0,0,3,2,2,1,["${road}","Vessa"],0,7]`;
    const areas = readReply(RoadRemoteService, 'getLocation', reply) as Address[];
    expect(areas).toEqual([area, area]);
    expect(areas[0]).toBeInstanceOf(Address);
    // Two equal copies would pass the comparison above; this one needs the very same object.
    expect(areas[1]).toBe(areas[0]);
  });

  test('gives 64-bit numbers as they are, or not at all', () => {
    // Long numbers travel as quoted digits to the base 64, highest first. BA is 1 × 64 + 0, which
    // gives the amountDue of 64.
    const bill = (lateFee: string) =>
      `//OK[0,'A',0,'${lateFee}','BA',4,1,3,2,1,['com.kavru.mobile.shared.model.EtcQueryBillResp/503150206',` +
      `'com.kavru.mobile.shared.model.EtcDetail/629833165','std.util.ArrayList/1001','com.kavru.mobile.shared.model.EtcBill/1070'],0,7]`;
    const read = (lateFee: string) => readReply(EtcRemoteService, 'queryVsEtcInfo', bill(lateFee)) as EtcQueryBillResp;
    // The digit 9 is worth 61, in bits 111101. With all the bits before it set, the 64-bit number
    // is -3.
    expect(read('P_________9').detail?.bills).toEqual([new EtcBill({ amountDue: 64, lateFee: -3 })]);
    // This is 2 to the 63rd less 1, more than a JavaScript number holds exactly, so reading fails
    // instead of rounding.
    expect(() => read('H__________')).toThrow(IncompatibleServiceFailure);
  });

  test('keeps what an own field hides, and sends it back', () => {
    // 54 different texts, one for each value of the record, so that a lost or swapped value shows
    // up.
    const texts = Array.from({ length: 54 }, (_, at) => `t${at + 1}`);
    const made = service('TraffRemoteService', 'traff', '', {
      give: method([], () => TraffRecordV2),
      take: method([() => TraffRecord], nothing),
    });
    // Text 1 is the signature, so t1 is text 2 and t54 is text 55. The order is turned round
    // because a reply is read from its end.
    const places = texts.map((_, at) => at + 2).reverse();
    const signature = 'com.kavru.mobile.shared.model.TraffRecordsV2$TraffRecordV2/1379457455';
    const record = readReply(made, 'give', `//OK${JSON.stringify([...places, 1, [signature, ...texts], 0, 7])}`);
    expect(record).toMatchObject({ hphm: 't11', zqmj: 't28' });
    // The method declares TraffRecord, yet the record must go out under its own signature and with
    // all 54 texts in their old order. The 1|2| behind them shows that the table of texts ends
    // there.
    expect(writeCall(made, 'take', [record], 'http://h/')).toContain(`|${signature}|${texts.join('|')}|1|2|`);
  });

  test('gives the records of a list that declares no kind of element', () => {
    const made = service('TraffRemoteService', 'traff', '', { give: method([], () => AllRoadSpeedInfo) });
    const type = 'com.kavru.mobile.shared.model.AllRoadSpeedInfo';
    const texts = [
      `${type}/1859251633`,
      'std.util.ArrayList/1001',
      `${type}$EventPointReleaseInfo/1064430979`,
      `${type}$RoadSpeedInfo/2272799949`,
      '江左区',
    ];
    // Type 3 and then its fields: the first points to text 5, the district, and the other nine are
    // null.
    const event = [3, 5, ...Array(9).fill(0)];
    const speed = [4, 0, 5, 0, 0, 0];
    // Written in reading order and then reversed: the outer record, a list of one event, a null
    // field, a list of one speed record. With no element kind declared, the numbers 3 and 4 alone
    // tell which records the lists hold.
    const values = [1, 2, 1, ...event, 0, 2, 1, ...speed].reverse();
    expect(readReply(made, 'give', `//OK${JSON.stringify([...values, texts, 0, 7])}`)).toMatchObject({
      unread1: [{ district: '江左区' }],
      unread3: [{ unread2: '江左区' }],
    });
  });

  // The parenthesis stays open here; each message that uses this start closes it.
  const outOfDate = 'This application is out of date, please click the refresh button on your browser. ( ';
  // Replies are parsed and never run as script. The positions in the syntax failures count from
  // the opening bracket as 0, without the four characters before it: in the reply with something
  // behind it, [0,[],0,7] takes up 0 to 9, so the dot stands at 10. The last row has a well-formed
  // exception in it, which is thrown as the record itself.
  test.each<[title: string, reply: string, failure: unknown]>([
    [
      'another version',
      "//OK[1,['a'],0,6]",
      new IncompatibleServiceFailure(`${outOfDate}Expecting version 7 from server, got 6. )`),
    ],
    [
      'an unknown flag',
      "//OK[1,['a'],4,7]",
      new IncompatibleServiceFailure(`${outOfDate}Got an unknown flag from server: 4 )`),
    ],
    [
      'an unknown type',
      "//OK[1,['com.kavru.mobile.shared.model.Wfxw/1'],0,7]",
      new IncompatibleServiceFailure('The response could not be deserialized'),
    ],
    ['a call in it', "//OK[alert(1),['a'],0,7]", new SyntaxError('Unexpected a at position 1 of the reply')],
    ['script behind it', '//OK[0,[],0,7].concat([])', new SyntaxError('Unexpected . at position 10 of the reply')],
    ['an end too early', "//OK[0,['a", new SyntaxError('Unexpected end at position 6 of the reply')],
    ['a type that is no text', '//OK[1,[],0,7]', new SyntaxError('There is no text 1')],
    [
      'a refusal',
      "//EX[0,3,2,1,['com.kavru.sdk.share.WebTransException/1002','M-11','请登录'],0,7]",
      new WebTransException({ code: 'M-11', message: '请登录' }),
    ],
  ])('fails for %s', (_, reply, failure) => {
    // Stays undefined if nothing is thrown, and the comparison at the end then fails.
    let thrown: unknown;
    try {
      readReply(TraffRemoteService, 'queryWfdm', reply);
    } catch (caught) {
      thrown = caught;
    }
    expect(thrown).toEqual(failure);
  });
});
