import type { IncomingMessage, ServerResponse } from 'node:http';

/** Answers what the app asks of its server; everything else goes on to the page's own files. */
export function createSampleServer() {
  return (_request: IncomingMessage, _response: ServerResponse, next: () => void): void => {
    next();
  };
}
