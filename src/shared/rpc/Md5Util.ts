import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

export const Md5Util = {
  /** 32 lower-case digits. Passwords travel in upper case. */
  md5Hex: (text: string) => bytesToHex(md5(utf8ToBytes(text))),
};
