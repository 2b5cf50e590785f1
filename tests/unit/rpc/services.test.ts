/*
 * Sends a filled-in value of each declared kind through every method of every service, there and
 * back. The values are built from the kinds themselves, so a new method or field is covered
 * without a change here. A type that a method needs but its service can't write or read makes the
 * round trip fail.
 */
import { expect, test } from 'vitest';
import { readReply, writeCall } from '../../../src/shared/rpc/call';
import { type Kind, kindOf, type RecordClass } from '../../../src/shared/rpc/record';
import { readCall, writeReply } from '../../../src/shared/rpc/serve';
import { argumentKinds, replyKind, type Service } from '../../../src/shared/rpc/service';
import { services } from '../../../src/shared/rpc/services';

/** A value with everything in it that its kind can hold. */
function fullValue(kind: Kind<unknown>): unknown {
  // Called only where a kind has an inner one. The descent ends where nothing is held any more, so
  // a record must not lead back to itself.
  const inner = () => fullValue(kind.of?.() as Kind<unknown>);
  if (kind.type) return fullRecord(kind.type());
  if (kind.constants) return kind.constants.at(-1);
  if (kind.keys) return new Map([[fullValue(kind.keys), inner()]]);
  // Maps without a declared kind of key get a text with the separator in it, which has to be
  // escaped on the way.
  if (/map/i.test(kind.name)) return new Map([['奥|', inner()]]);
  if (kind.name === 'list') return [inner(), inner()];
  if (kind.name === 'byteArray') return [-128, 127];
  if (kind.name === 'date') return new Date(-1);
  if (/bool/i.test(kind.name)) return true;
  if (/double/i.test(kind.name)) return -0.1;
  // The lowest whole number that is still exact, as longer ones can't be read.
  if (/long/i.test(kind.name)) return Number.MIN_SAFE_INTEGER;
  if (/int/i.test(kind.name)) return -(2 ** 31);
  return '"\\奥\n';
}

function fullRecord(type: RecordClass): unknown {
  const fields = { ...type.parent?.fields, ...type.fields };
  const values = Object.entries(fields).map(([name, like]) => [name, fullValue(kindOf(like))]);
  return new type(Object.fromEntries(values));
}

// The type tables of the services are written apart from their methods: this finds where they disagree.
test.each<Service>(Object.values(services))('all that $interfaceName declares can travel', (service) => {
  for (const [name, method] of Object.entries(service.methods)) {
    // Constants are written by the call itself and not given back by readCall, so they must not be
    // among the arguments.
    const args = argumentKinds(method)
      .filter((_, at) => !('constant' in method.args[at]))
      .map(fullValue);
    expect(readCall(writeCall(service, name, args, 'http://h/'), Object.values(services))).toEqual({
      service,
      name,
      args,
    });

    const kind = replyKind(method);
    const reply = writeReply(service, name, kind && fullValue(kind));
    // Compares texts, not values, which also covers methods that answer nothing.
    expect(writeReply(service, name, readReply(service, name, reply))).toBe(reply);
  }
});
