/*
 * Declares the remote search for knowledge entries, which also sends the app's name from the
 * settings.
 */
import { MobileConstants_ } from '../settings';
import { Knowledge } from './model/Knowledge';
import { list, text } from './rpc/record';
import { always, method, service } from './rpc/service';

/**
 * Callers give two values for three arguments: `always` fills the middle one, so the region code
 * goes out third.
 */
export const KnowledgeRemoteService = service(
  'KnowledgeRemoteService',
  'knowledge',
  'EACFA8AF9C0C481DD1FE0BFAE592CC0F',
  {
    /** (search text, region code) An empty search finds all. */
    queryProblem: method(
      [text, always(text, MobileConstants_.appName), text],
      list(() => Knowledge),
    ),
  },
);
