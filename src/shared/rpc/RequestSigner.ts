import { MobileConstants_ } from '../../settings';
import { Base64Util } from './Base64Util';
import { Md5Util } from './Md5Util';

export const RequestSigner = {
  /**
   * Hides the texts of a call, from the interface's name on, and signs what the call says. The server's
   * address and the policy's name stay readable, and the number of texts stays as it was.
   */
  signPayload(call: string, trailer = '', time = Date.now()): string {
    const fields = call.split('|');
    const end = 3 + Number(fields[2]);
    const texts = fields.slice(5, end).join('|');
    const hidden = RequestSigner.reorder(Base64Util.encode(new TextEncoder().encode(texts)));
    const sent = [...fields.slice(0, 5), hidden, ...fields.slice(end)].join('|');
    const signed = `${sent}|${RequestSigner.signature(call, time)}|${time}`;
    return trailer.trim() ? `${signed}|${trailer}` : signed;
  },

  /** Line breaks may change on the way, so they don't count. */
  signature(call: string, time: number): string {
    const said = call.replace(/[\r\n]/g, '');
    return Md5Util.md5Hex(said + MobileConstants_.signingSecret + time).toUpperCase();
  },

  /** Back to front: doing it twice gives the text again. */
  reorder: (text: string) => [...text].reverse().join(''),
};
