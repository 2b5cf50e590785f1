/** Failures are logged, and a reply may hold the login key: this much of one shows what it is. */
export const beginningOf = (reply: string): string => reply.slice(0, 20);

/** No reply came, or something that is none. */
export class InvocationFailure extends Error {}

export class TimeoutFailure extends Error {
  constructor(milliseconds: number) {
    super(`A request timeout has expired after ${milliseconds} ms`);
  }
}

/** The server answered with another status than 200. */
export class StatusFailure extends Error {
  readonly status: number;
  constructor(status: number, body: string) {
    super(`${status} ${beginningOf(body)}`);
    this.status = status;
  }
}

/** A value can't travel: its type isn't carried by the service, or it doesn't fit its type. */
export class SerializationFailure extends Error {}

/** The reply is made for another version of the app. */
export class IncompatibleServiceFailure extends Error {}
