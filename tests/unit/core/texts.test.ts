/*
 * Pins down the text helpers by examples: which identity numbers, phone numbers and plates are
 * accepted, how a copied number is cleaned, and how texts are cut, masked, grouped and trimmed.
 * The functions are called directly and need no setup, so each row stands alone.
 */
import { describe, expect, it } from 'vitest';
import { phoneNumber, plainNumber } from '../../../src/client/core/ui/form/plainNumber';
import { CoreUtil } from '../../../src/client/core/util/CoreUtil';
import { StringUtil } from '../../../src/client/core/util/StringUtil';

describe('numbers that identify', () => {
  // The 18th character is a check digit: for 11010519491231002 the weighted sum is 167, which
  // leaves 2 modulo 11 and asks for X. With 012 in place of 002 the sum is 171 and would ask for
  // 6. The form with 15 digits has no check digit and takes no X. Spaces around the number and a
  // small x are accepted.
  it.each([
    ['11010519491231002X', true],
    [' 11010519491231002x ', true],
    ['11010519491231012X', false],
    ['110105194912310021', false],
    ['440524188001010014', true],
    ['130503670401001', true],
    ['13050367040100X', false],
    ['1305036704010011', false],
    ['', false],
  ])('identity number %s: %s', (number, valid) => {
    expect(StringUtil.isIdCardNumber(number)).toBe(valid);
  });

  // After 080 or 087 the length may vary: 11 and 12 digits pass, 10 don't.
  it.each([
    ['13800000000', true],
    ['18999999999', true],
    ['138000000000', false],
    ['16600000000', true],
    ['19900000000', true],
    ['12800000000', false],
    ['08012345678', true],
    ['087123456789', true],
    ['0801234567', false],
    ['08212345678', false],
    ['13800000000\n', false],
    [null, false],
  ])('phone number %s: %s', (number, valid) => {
    expect(StringUtil.isPhoneNumber(number)).toBe(valid);
  });

  // Marks, spaces and hyphens go and wide digits become plain ones, but a plus or an asterisk
  // stays. Only phoneNumber drops the 86, and not when a 0 stands before it.
  it.each([
    ['\u202d+86 138-0000-0000\u202c', '+8613800000000', '13800000000'],
    ['8613800000000', '8613800000000', '13800000000'],
    ['０８６ １２３４５６７８', '08612345678', '08612345678'],
    ['138****0000', '138****0000', '138****0000'],
  ])('"%s" is copied: the plain number %s, as a phone number %s', (text, plain, phone) => {
    expect([plainNumber(text), phoneNumber(text)]).toEqual([plain, phone]);
  });

  // The type decides about the length: 奥A1234 passes as 23 but not as 02. Eight characters need a
  // letter such as the D; 奥A123455 fails.
  it.each([
    ['奥A1234警', '02', true],
    ['奥A1234', '23', true],
    ['奥A12345', '23', false],
    ['奥A1234', '02', false],
    ['奥AD12345', '02', true],
    ['奥A12345D', '01', true],
    ['奥A123455', '02', false],
    ['奥A123455D209', '02', false],
    ['       ', '02', false],
  ])('plate %s of type %s: %s', (plate, type, valid) => {
    expect(CoreUtil.isValidPlateNumber(plate, type)).toBe(valid);
  });
});

describe('texts', () => {
  // The room is counted in UTF-16 units, and a character that doesn't fit wholly is left out. The
  // family takes 8 units, so with 好 it needs 9 and is dropped at 8.
  it.each([
    ['一二三', 2, '一二'],
    ['一二😀', 3, '一二'],
    ['一二😀', 4, '一二😀'],
    ['👍🏽', 3, ''],
    ['🇫🇷🇩🇪', 7, '🇫🇷'],
    ['好👩‍👧‍👦', 8, '好'],
    ['cafe\u0301', 4, 'caf'],
  ])('of "%s" %i characters hold "%s"', (text, room, cut) => {
    expect(StringUtil.cut(text, room)).toBe(cut);
  });

  // Where start and end overlap, the end wins: of six digits the last five stay and one is masked.
  // Five digits fit entirely and stay readable.
  it.each([
    ['110105194912310021', 5, 5, '11010********10021'],
    ['123456', 5, 5, '*23456'],
    ['12345', 5, 5, '12345'],
    ['12345', 3, 0, '123**'],
    [null, 5, 5, ''],
  ])('%s masked to %i and %i: %s', (text, start, end, masked) => {
    expect(StringUtil.maskMiddle(text, start, end)).toBe(masked);
  });

  it('groups, trims and picks', () => {
    expect(StringUtil.groupByFour('62220000')).toBe('6222 0000');
    expect(StringUtil.spaceEveryFour('62220000')).toBe('6222 0000 ');
    expect(StringUtil.spaceEveryFour(null)).toBeNull();
    // Control characters and plain spaces are trimmed, the wide space is not, unlike with
    // JavaScript's own trim.
    expect(StringUtil.trimToEmpty('\u0000\t 王 五\u3000 \n')).toBe('王 五\u3000');
    expect(StringUtil.maskFirstChar('王五')).toBe('*五');
    expect(StringUtil.lastDigit('奥A1234K')).toBe('4');
    expect(StringUtil.lastDigit('奥AKKK')).toBeNull();
    expect(StringUtil.isNameText('上班路2')).toBe(true);
    expect(StringUtil.isNameText('上班路!')).toBe(false);
    expect(CoreUtil.jsonToMap('{"a":["x",1],"b":"y"}', true)).toEqual(
      new Map([
        ['a', 'x,1'],
        ['b', 'y'],
      ]),
    );
  });
});
