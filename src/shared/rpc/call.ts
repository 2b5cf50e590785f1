import { beginningOf, IncompatibleServiceFailure, SerializationFailure } from './failures';
import { readLiteral } from './literal';
import { any } from './record';
import { argumentKinds, replyKind, type Service } from './service';
import { typesOf } from './types';
import { Reader, Writer } from './wire';
import { contentsOf, declaredSignature } from './wireTypes';

/** The protocol's version, at the start of a call and at the end of a reply. */
export const version = 7;

/** The text of a call before it is signed. `base` is the server's address. */
export function writeCall(service: Service, name: string, given: readonly unknown[], base: string): string {
  const method = service.methods[name];
  const kinds = argumentKinds(method);
  const rest = [...given];
  const values = method.args.map((argument) => ('constant' in argument ? argument.constant : rest.shift()));

  const call = new Writer(typesOf(service, 'app'));
  call.text(base);
  call.text(service.policyName);
  call.text(`com.kavru.mobile.shared.${service.interfaceName}`);
  call.text(method.name ?? name);
  call.int(kinds.length);
  for (const kind of kinds) call.text(declaredSignature(kind));
  kinds.forEach((kind, at) => {
    contentsOf(kind).write(call, values[at], kind);
  });
  return [version, 0, call.texts.length, ...call.texts.map(quote), ...call.tokens, ''].join('|');
}

/** Calls are pure ASCII, and a bar only ever ends a field. */
const quote = (text: string) =>
  text.replace(/[\0\\|\u0080-\uffff]/g, (character) => {
    if (character === '\0') return '\\0';
    if (character === '\\') return '\\\\';
    if (character === '|') return '\\!';
    return `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`;
  });

/** What a reply holds. Throws what the server threw, or a failure that says why the reply can't be read. */
export function readReply(service: Service, name: string, body: string): unknown {
  // The server writes its values back to front, then the texts, the flags and the version.
  const tokens = readLiteral(body.slice(4)).reverse();
  const [gotVersion, flags, texts] = tokens.splice(0, 3);
  if (gotVersion !== version)
    throw outOfDate(`Expecting version ${version} from server, got ${beginningOf(String(gotVersion))}.`);
  if (Number(flags) & ~3) throw outOfDate(`Got an unknown flag from server: ${beginningOf(String(flags))}`);
  const reply = new Reader(tokens, texts as string[], typesOf(service, 'app'));
  const threw = body.startsWith('//EX');
  const kind = threw ? any : replyKind(service.methods[name]);
  let value: unknown;
  try {
    value = kind && contentsOf(kind).read(reply, 0);
  } catch (failure) {
    if (!(failure instanceof SerializationFailure)) throw failure;
    throw new IncompatibleServiceFailure('The response could not be deserialized', { cause: failure });
  }
  if (threw) throw value;
  return value;
}

const outOfDate = (reason: string) =>
  new IncompatibleServiceFailure(
    `This application is out of date, please click the refresh button on your browser. ( ${reason} )`,
  );
