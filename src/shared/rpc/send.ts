import { MobileConstants_ } from '../../settings';
import { readReply, writeCall } from './call';
import { beginningOf, InvocationFailure, StatusFailure, TimeoutFailure } from './failures';
import { RequestSigner } from './RequestSigner';
import type { Service } from './service';
import { services } from './services';

const timeout = 36_000;

interface Route {
  /** The server's address. */
  base: string;
  /** The app's version name and code. */
  clientVersion: string;
  /** Ends the signed text: the platform and the app's version. */
  trailer: string;
}

/** Sends one call and waits for its reply. Nothing is sent twice. */
export async function callRemote(
  entryName: keyof typeof services,
  name: string,
  given: readonly unknown[],
  route: Route,
) {
  const service: Service = services[entryName];
  const body = RequestSigner.signPayload(writeCall(service, name, given, route.base), route.trailer);
  const callName = `${service.interfaceName}_Proxy.${service.methods[name].name ?? name}`;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeout);
  let response: Response;
  let reply: string;
  try {
    response = await fetch(route.base + MobileConstants_.rpcPathPrefix + entryName, {
      method: 'POST',
      headers: { 'Content-Type': 'text/x-lunvik-rpc; charset=utf-8', MyClientVersion: route.clientVersion },
      body,
      // The login lives in a cookie, and in a phone's shell the page and the server have different origins.
      credentials: 'include',
      signal: abort.signal,
    });
    reply = await response.text();
  } catch (cause) {
    if (abort.signal.aborted) throw new TimeoutFailure(timeout);
    const reason = `Unable to initiate the asynchronous service invocation (${callName}) -- check the network connection`;
    throw new InvocationFailure(reason, { cause });
  } finally {
    clearTimeout(timer);
  }
  if (response.status !== 200) throw new StatusFailure(response.status, reply);
  if (!reply) throw new InvocationFailure(`No response payload from ${callName}`);
  if (!/^\/\/(OK|EX)/.test(reply)) throw new InvocationFailure(`${beginningOf(reply)} from ${callName}`);
  return readReply(service, name, reply);
}
