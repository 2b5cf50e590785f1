import { SerializationFailure } from './failures';
import type { Kind } from './record';

/**
 * A call and its reply hold the same two things: a table of texts and a row of tokens. A text value
 * is its place in the table, from 1. An object is the place of its type's signature followed by its
 * contents, or -(n + 1) for the object that was the n-th to begin, from 0. Null is 0 in both cases.
 */
type Token = number | string;

/** How the contents of a type travel. */
export interface Contents<T = unknown> {
  /** A value to which its own contents may refer has to be kept under its number before they are read. */
  read(from: Reader, number: number): T;
  write(to: Writer, value: T, kind: Kind<unknown>): void;
}

/** The types that one side may send or has to understand. */
export interface Types {
  toWrite(value: unknown, kind: Kind<unknown>): { signature: string; contents: Contents; kind: Kind<unknown> };
  toRead(signature: string): Contents['read'];
}

export class Writer {
  readonly texts: string[] = [];
  readonly tokens: Token[] = [];
  private readonly places = new Map<string, number>();
  private readonly numbers = new Map<unknown, number>();
  private readonly types: Types;

  constructor(types: Types) {
    this.types = types;
  }

  int(value: number) {
    if ((value | 0) !== value) throw new SerializationFailure(`${value} is no 32-bit number`);
    this.tokens.push(value);
  }

  double(value: number) {
    if (!Number.isFinite(value)) throw new SerializationFailure(`${value} is no number`);
    this.tokens.push(value);
  }

  bool(value: boolean) {
    this.tokens.push(value ? 1 : 0);
  }

  long(value: number) {
    this.tokens.push(longToText(value));
  }

  text(value: string | null) {
    if (value === null) return this.int(0);
    const place = this.places.get(value) ?? this.texts.push(value);
    this.places.set(value, place);
    this.int(place);
  }

  object(value: unknown, declared: Kind<unknown>) {
    if (value === null || value === undefined) return this.int(0);
    const { signature, contents, kind } = this.types.toWrite(value, declared);
    // Equal texts are one object. Equal numbers are not: they may be of different types.
    const identity = typeof value === 'object' || kind.name === 'text' ? value : {};
    const number = this.numbers.get(identity);
    if (number !== undefined) return this.int(-number - 1);
    this.numbers.set(identity, this.numbers.size);
    this.text(signature);
    contents.write(this, value, kind);
  }
}

export class Reader {
  private readonly tokens: readonly unknown[];
  private readonly texts: readonly unknown[];
  private readonly types: Types;
  private readonly objects: unknown[] = [];
  private at = 0;

  constructor(tokens: readonly unknown[], texts: readonly unknown[], types: Types) {
    this.tokens = tokens;
    this.texts = texts;
    this.types = types;
  }

  private next(): unknown {
    if (this.at === this.tokens.length) throw new SyntaxError('The values end too early');
    return this.tokens[this.at++];
  }

  double(): number {
    const token = this.next();
    const value = Number(token);
    if (Number.isNaN(value)) throw new SyntaxError(`${token} is no number`);
    return value;
  }

  int(): number {
    const value = this.double();
    if (!Number.isInteger(value)) throw new SyntaxError(`${value} is no whole number`);
    return value;
  }

  bool(): boolean {
    return Number(this.next()) !== 0;
  }

  long(): number {
    return longFromText(String(this.next()));
  }

  text(): string | null {
    const place = this.int();
    return place === 0 ? null : this.textAt(place);
  }

  object(): unknown {
    const place = this.int();
    if (place === 0) return null;
    if (place < 0) {
      if (-place > this.objects.length) throw new SyntaxError(`There is no object ${-place - 1} yet`);
      return this.objects[-place - 1];
    }
    const read = this.types.toRead(this.textAt(place));
    const number = this.objects.push(undefined) - 1;
    return this.keep(number, read(this, number));
  }

  keep<T>(number: number, value: T): T {
    this.objects[number] = value;
    return value;
  }

  private textAt(place: number): string {
    const text = this.texts[place - 1];
    if (typeof text !== 'string') throw new SyntaxError(`There is no text ${place}`);
    return text;
  }
}

const digits = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789$_';

/**
 * A 64-bit number travels in digits of 6 bits, the first of eleven having only 4. A negative one is
 * the complement of -(n + 1), so both directions work on that and stay within what a number can hold.
 */
function longToText(value: number): string {
  if (!Number.isSafeInteger(value)) throw new SerializationFailure(`${value} is no exact whole number`);
  const negative = value < 0;
  let rest = negative ? -value - 1 : value;
  let text = '';
  do {
    const digit = rest % 64;
    text = digits[negative ? 63 - digit : digit] + text;
    rest = (rest - digit) / 64;
  } while (rest > 0);
  return negative ? `P${text.padStart(10, '_')}` : text;
}

function longFromText(text: string): number {
  const negative = text.length === 11 && digits.indexOf(text[0]) >= 8;
  let value = 0;
  for (let at = 0; at < text.length; at++) {
    const digit = digits.indexOf(text[at]);
    if (digit < 0) throw new SyntaxError(`${text} is no 64-bit number`);
    value = value * 64 + (negative ? (at ? 63 : 15) - digit : digit);
  }
  if (!Number.isSafeInteger(value)) throw new SerializationFailure(`${text} is too large to be exact`);
  return negative ? -value - 1 : value;
}
