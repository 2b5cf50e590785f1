import { WebTransException } from '../src/shared/rpc/WebTransException';

/** Refuses a call: the app acts on the code, the user reads the message. */
export function refuse({ code, message }: { readonly code: string; readonly message: string }): never {
  throw new WebTransException({ code, message, detail: message });
}
