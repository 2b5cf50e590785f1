import { MobileConstants_ } from '../../../settings';

type MaybeText = string | null | undefined;

const areaCodes = MobileConstants_.landlineAreaCodes.replace(/,/g, '|');
const mobileNumber = /^1[3-9]\d{9}$/;
const landlineNumber = new RegExp(`^(${areaCodes})\\d{8,9}$`);

/** What a reader takes for one: an emoji may consist of several that are joined or coloured. */
const character = /\p{RI}{2}|.(?:[\p{M}\p{EMod}]|\u200d.)*/gsu;

const idWeights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const idCheckCharacters = '10X98765432';

export const StringUtil = {
  /** Without the spaces and control characters at both ends; a wide space is text. */
  trimToEmpty(text: MaybeText) {
    return (text ?? '').replace(/^[^!-\uffff]+|[^!-\uffff]+$/g, '');
  },

  isEmpty(text: MaybeText) {
    return !StringUtil.trimToEmpty(text);
  },

  isNotEmpty(text: MaybeText) {
    return !StringUtil.isEmpty(text);
  },

  isMobileNumber(text: MaybeText) {
    return mobileNumber.test(text ?? '');
  },

  isPhoneNumber(text: MaybeText) {
    return StringUtil.isMobileNumber(text) || landlineNumber.test(text ?? '');
  },

  /** Letters, digits and Chinese characters only. */
  isNameText(text: MaybeText) {
    return /^[A-Za-z0-9\u4e00-\u9fa5]+$/.test(text ?? '');
  },

  /** A citizen's number: 15 digits of the old kind, or 18 characters of which the last checks the others. */
  isIdCardNumber(text: MaybeText) {
    const number = StringUtil.trimToEmpty(text).toUpperCase();
    if (/^\d{15}$/.test(number)) return true;
    if (!/^\d{17}[\dX]$/.test(number)) return false;
    const sum = idWeights.reduce((total, weight, at) => total + weight * Number(number[at]), 0);
    return number[17] === idCheckCharacters[sum % 11];
  },

  /** The whole characters at the beginning that have room. */
  cut(text: string, room: number) {
    let end = 0;
    for (const [{ length }] of text.matchAll(character)) {
      if (end + length > room) break;
      end += length;
    }
    return text.slice(0, end);
  },

  /** Hides all but the first and last characters; a short text keeps its end only. */
  maskMiddle(text: MaybeText, keepStart: number, keepEnd: number) {
    if (!text || text.length <= keepEnd) return text ?? '';
    const start = text.length > keepStart + keepEnd ? text.slice(0, keepStart) : '';
    const end = text.slice(text.length - keepEnd);
    return start + '*'.repeat(text.length - start.length - end.length) + end;
  },

  maskFirstChar(text: MaybeText) {
    return StringUtil.isEmpty(text) ? '' : `*${text!.slice(1)}`;
  },

  lastDigit(text: MaybeText) {
    return text?.match(/\d(?=\D*$)/)?.[0] ?? null;
  },

  /** A card number in groups of four. */
  groupByFour(text: string) {
    return StringUtil.isEmpty(text) ? text : StringUtil.trimToEmpty(StringUtil.spaceEveryFour(text));
  },

  /** Also puts a space after the last group when it is full. */
  spaceEveryFour<T extends MaybeText>(text: T) {
    return (text ? text.replace(/.{4}/gs, '$& ') : text) as T;
  },

  /** Cuts a date-time text to the minute. */
  truncateTo16<T extends MaybeText>(text: T) {
    return (text ? text.slice(0, 16) : text) as T;
  },
};
