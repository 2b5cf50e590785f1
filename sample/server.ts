/*
 * Answers HTTP requests for one sample city at a time and passes on what it has no answer for. A
 * request is matched to a session by its cookie, turned into an `Asked`, and sent by its path to
 * the calls, the test controls, the forms, the map or the plain routes. World, director and
 * sessions live in the closure of `createCity`, so a new city starts without any of them.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { MobileConstants_ } from '../src/settings';
import { answerCall } from './calls';
import { type Direction, Director } from './Director';
import { answerForm } from './forms';
import { type Answer, type Asked, json, plain, textOf } from './http';
import { mapRoutes } from './map';
import { plainRoutes } from './plainRoutes';
import { Session } from './Session';
import { World } from './world';

type Handler = (request: IncomingMessage, response: ServerResponse, next: () => void) => Promise<void>;

/**
 * The app server of a sample city: answers what the app asks of its server, and leaves everything else to the page's
 * own files. `DELETE /sample/world` begins a new city; what was asked before is still answered by the old one.
 */
export function createSampleServer(): Handler {
  // Requests under way hold on to the handler they were given, so replacing `city` changes only
  // where later ones go.
  let city = createCity();
  return async (request, response, next) => {
    if (request.method !== 'DELETE' || request.url !== '/sample/world') return city(request, response, next);
    city = createCity();
    response.end();
  };
}

/** Whatever the server remembers has to stand in here, so that it ends with its city. */
function createCity(): Handler {
  const world = new World();
  const director = new Director();
  const sessions = new Map<string, Session>();

  async function answer(asked: Asked): Promise<Answer | undefined> {
    const { method, url, body } = asked;
    const path = url.pathname.slice(1);
    const { rpcPathPrefix } = MobileConstants_;
    // The clock is set before any route runs, and on each request, since it depends on the asking
    // page.
    asked.session.clock = director.clockFor(asked.page);
    if (path.startsWith(rpcPathPrefix)) return answerCall(path.slice(rpcPathPrefix.length), asked, director);
    if (path === 'sample/calls') {
      // The list is emptied before it is returned, so a DELETE answers with an empty list.
      if (method === 'DELETE') director.calls = [];
      return json(director.calls);
    }
    if (path === 'sample/clock') {
      director.clock = body;
      return plain('');
    }
    if (path === 'sample/answers') {
      const direction = JSON.parse(body) as Direction;
      // Only a missing body or a text passes. A request body that isn't JSON throws in
      // `JSON.parse` and ends as a 500 in the handler below.
      if (direction.body !== undefined && typeof direction.body !== 'string')
        return plain('The body has to be a text', 400);
      director.direct(direction);
      return plain('');
    }
    // The `sample/` paths have to be tested before this line, because every other POST goes to the
    // forms.
    if (method === 'POST') return answerForm(path, asked, director);
    return mapRoutes(url) ?? plainRoutes(asked);
  }

  return async (request, response, next) => {
    // Both server addresses lead here.
    request.url = request.url?.replace(/^\/lnvk\//, '/');
    const { method = 'GET', url, headers } = request;
    // The name has to stand at the start or after "; ", so a cookie whose name merely ends in
    // "session" doesn't match.
    const known = sessions.get(/(?:^|; )session=([^;]+)/.exec(headers.cookie ?? '')?.[1] ?? '');
    const session = known ?? new Session(world);
    try {
      const found = await answer({
        method,
        url: new URL(url ?? '/', 'http://sample'),
        body: method === 'POST' ? await textOf(request) : '',
        range: headers.range,
        page: new URL(headers.referer || 'http://sample').searchParams,
        session,
      });
      if (!found) return next();
      // Checked after the answer, because answering may change the session. One that isn't worth
      // keeping gets no cookie and is gone after the request.
      if (!known && session.isWorthKeeping) {
        sessions.set(session.id, session);
        response.setHeader('Set-Cookie', `session=${session.id}; Path=/; Max-Age=31536000; HttpOnly; SameSite=Lax`);
      }
      // `found.headers` comes last, so an answer can replace the `Content-Type`.
      response.writeHead(found.status ?? 200, { 'Content-Type': found.type, ...found.headers }).end(found.body);
    } catch (failure) {
      console.error(`${method} ${url} failed:`, failure);
      // Once the headers are out, the status can't change any more; then only the end of the body
      // is left to send.
      if (!response.headersSent) response.writeHead(500, { 'Content-Type': 'text/plain; charset=utf-8' });
      response.end(String(failure));
    }
  };
}
