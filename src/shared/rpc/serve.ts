/** The server's side of the calls, for the sample server and the tests. The app never loads it. */
import { version, writeCall } from './call';
import { RequestSigner } from './RequestSigner';
import { any } from './record';
import { argumentKinds, replyKind, type Service } from './service';
import { typesOf } from './types';
import { Reader, Writer } from './wire';
import { contentsOf, declaredSignature } from './wireTypes';

/** Checks a signed call and gives the text that was signed. */
export function openPayload(payload: string): string {
  const [, sent, signature, time] = /^(.*\|)\|([0-9A-F]{32})\|(\d+)(?:\|[^|]*)?$/s.exec(payload) ?? [];
  if (!sent) throw new Error('The call is not signed');
  const fields = sent.split('|');
  fields[5] = atob(RequestSigner.reorder(fields[5]));
  const call = fields.join('|');
  if (RequestSigner.signature(call, Number(time)) !== signature) throw new Error('The signature is wrong');
  return call;
}

export interface Call {
  readonly service: Service;
  /** The method's name in the service's table. */
  readonly name: string;
  /** What the caller gave. */
  readonly args: readonly unknown[];
}

export function readCall(text: string, services: readonly Service[]): Call {
  const fields = text.split('|');
  const end = 3 + Number(fields[2]);
  const texts = fields.slice(3, end).map(unquote);
  const service = services.find(({ interfaceName }) => texts[2] === `com.kavru.mobile.shared.${interfaceName}`);
  if (!service) throw new Error(`There is no service ${texts[2]}`);

  const call = new Reader(fields.slice(end), texts, typesOf(service, 'server'));
  const [base, , , wanted] = [call.text(), call.text(), call.text(), call.text()];
  const signatures = Array.from({ length: call.int() }, () => call.text());
  const found = Object.entries(service.methods).find(
    ([name, method]) =>
      (method.name ?? name) === wanted && argumentKinds(method).map(declaredSignature).join() === signatures.join(),
  );
  if (!found) throw new Error(`${service.interfaceName} has no method ${wanted}(${signatures.join(', ')})`);
  const [name, method] = found;
  const values = argumentKinds(method).map((kind) => contentsOf(kind).read(call, 0));
  const args = values.filter((_, at) => !('constant' in method.args[at]));
  // Whatever else may be wrong with the text, from its version to its constants, shows in this.
  if (writeCall(service, name, args, base ?? '') !== text)
    throw new Error(`${wanted} was not called as it is declared`);
  return { service, name, args };
}

const unquote = (text: string) =>
  text.replace(/\\(?:u([\da-f]{4})|(.))/g, (_, code?: string, single?: string) => {
    if (code) return String.fromCharCode(Number.parseInt(code, 16));
    return single === '0' ? '\0' : single === '!' ? '|' : '\\';
  });

export function writeReply(service: Service, name: string, value: unknown): string {
  const reply = new Writer(typesOf(service, 'server'));
  const kind = replyKind(service.methods[name]);
  if (kind) contentsOf(kind).write(reply, value, kind);
  return `//OK${backToFront(reply)}`;
}

/** `failure` is a `WebTransException` as a rule. */
export function writeFailure(service: Service, failure: unknown): string {
  const reply = new Writer(typesOf(service, 'server'));
  reply.object(failure, any);
  return `//EX${backToFront(reply)}`;
}

const backToFront = ({ tokens, texts }: Writer) => JSON.stringify([...tokens.reverse(), texts, 0, version]);
