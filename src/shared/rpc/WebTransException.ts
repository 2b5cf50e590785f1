import { record, text } from './record';

/** What the server throws when it refuses a call: a code for the app and a message for the user. */
export class WebTransException extends record('com.kavru.sdk.share.WebTransException/1002', {
  code: text,
  message: text,
  /** The exception's own text; a few screens show it instead of the message. */
  detail: text,
}) {}
