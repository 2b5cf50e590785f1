import { setTimeout as wait } from 'node:timers/promises';
import { type Call, openPayload, readCall, writeFailure, writeReply } from '../src/shared/rpc/serve';
import type { Method, Service } from '../src/shared/rpc/service';
import { services } from '../src/shared/rpc/services';
import { WebTransException } from '../src/shared/rpc/WebTransException';
import { type Direction, type Director, messageOf } from './Director';
import { type Answer, type Asked, plain } from './http';
import type { Session } from './Session';
import { desks } from './services';

/** One answer for each method of a service: the compiler finds a missing one. */
type Answers<S extends Service> = {
  readonly [N in keyof S['methods'] as string extends N ? never : N]: S['methods'][N] extends Method<infer A, infer R>
    ? (...args: A) => [R] extends [undefined] ? void : R
    : never;
};

/**
 * Answers a service's calls for one phone. A desk believes most of what a call says; a real server must not: see
 * `docs/server.md`.
 */
export type Desk<S extends Service> = (session: Session) => Answers<S>;

/** Answers a remote call, or says in the terminal why it is none. */
export async function answerCall(entryName: string, { body, page, session }: Asked, director: Director) {
  let call: Call;
  try {
    const entry = Object.entries(services).find(([name]) => name === entryName);
    call = readCall(openPayload(body), entry ? [entry[1]] : []);
  } catch (failure) {
    console.error(`A call to ${entryName} is refused: ${failure}`);
    return plain(String(failure), 400);
  }
  const { service, name, args } = call;
  director.calls.push({ service: service.interfaceName, method: name, args });
  const direction = director.directionFor(service.interfaceName, name, page);
  const directed = await follow(direction, (failure) => writeFailure(service, failure));
  if (directed) return directed;
  const desk = desks[entryName as keyof typeof desks](session) as Record<string, (...args: unknown[]) => unknown>;
  try {
    return reply(writeReply(service, name, desk[name](...args)));
  } catch (failure) {
    if (!(failure instanceof WebTransException)) throw failure;
    return reply(writeFailure(service, failure));
  }
}

const reply = (body: string): Answer => ({ type: 'application/json', body });

/** Nothing when the real answer is wanted after all. */
export async function follow(direction: Direction | undefined, refusal: (failure: WebTransException) => string) {
  if (direction?.delay) await wait(direction.delay);
  if (direction?.status) return plain(direction.body ?? '', direction.status);
  if (direction?.body !== undefined) return reply(direction.body);
  if (!direction?.code) return undefined;
  const { code, message = messageOf(code) } = direction;
  return reply(refusal(new WebTransException({ code, message, detail: message })));
}
