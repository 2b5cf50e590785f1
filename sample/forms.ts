import { type UploadPath, uploads } from '../src/shared/rpc/forms';
import { follow } from './calls';
import type { Director } from './Director';
import { type Answer, type Asked, json, plain } from './http';

/** Answers a form with photos or a report. */
export async function answerForm(path: string, { body, page }: Asked, director: Director): Promise<Answer> {
  const upload = uploads[path as UploadPath];
  if (!upload) return plain(`There is no form ${path}`, 404);
  const fields = Object.fromEntries(new URLSearchParams(body));
  director.calls.push({ service: 'upload', method: path, args: [fields] });
  const directed = await follow(director.directionFor('upload', path, page), JSON.stringify);
  return directed ?? json({ code: '0000', status: '0000', exp: 5 });
}
