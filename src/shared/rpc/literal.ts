type Literal = number | string | Literal[];

const [lineFeed, carriageReturn, blank, doubleQuote, singleQuote, comma, opening, backslash, closing, zero, nine] = [
  ...'\n\r "\',[\\]09',
].map((character) => character.charCodeAt(0));
const numberToken = /-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/y;
const escapeSequence = /\\(?:u([\da-fA-F]{4})|x([\da-fA-F]{2})|([^ux]))|\\/g;
const controls: Record<string, string> = { 0: '\0', b: '\b', t: '\t', n: '\n', v: '\v', f: '\f', r: '\r' };

/**
 * Reads an array in script notation: numbers, texts in either kind of quotes and arrays. It comes
 * from the network, so it is never run as script, and anything else in it is a failure.
 */
export function readLiteral(source: string): Literal[] {
  let at = 0;
  if (next() !== opening) throw unexpected();
  const result = array();
  if (!Number.isNaN(next())) throw unexpected();
  return result;

  /** The next character's code; not a number at the end. */
  function next(): number {
    while (source.charCodeAt(at) <= blank) at++;
    return source.charCodeAt(at);
  }

  function value(): Literal {
    const start = next();
    if (start === opening) return array();
    if (start === singleQuote || start === doubleQuote) return text(start);
    return number();
  }

  function number(): number {
    // Nearly all are short whole numbers, which are quick to read on the way.
    const from = at;
    let whole = 0;
    let code = source.charCodeAt(at);
    for (; code >= zero && code <= nine; code = source.charCodeAt(++at)) whole = whole * 10 + code - zero;
    if (code === comma && at > from && at < from + 16) return whole;
    numberToken.lastIndex = from;
    if (!numberToken.test(source)) throw unexpected();
    at = numberToken.lastIndex;
    return Number(source.slice(from, at));
  }

  function array(): Literal[] {
    at++;
    if (next() === closing) {
      at++;
      return [];
    }
    // Growing one long array takes longer than reading what goes into it, so it is put together at the end.
    const parts: Literal[][] = [[]];
    for (;;) {
      if (parts[parts.length - 1].push(value()) === 4096) parts.push([]);
      const separator = next();
      if (separator !== comma && separator !== closing) throw unexpected();
      at++;
      if (separator === closing) return ([] as Literal[]).concat(...parts);
    }
  }

  function text(quote: number): string {
    const start = ++at;
    let escaped = false;
    for (let code = source.charCodeAt(at); code !== quote; code = source.charCodeAt(++at)) {
      if (code === backslash) {
        escaped = true;
        at++;
      } else if (code === lineFeed || code === carriageReturn || Number.isNaN(code)) throw unexpected();
    }
    const raw = source.slice(start, at++);
    return escaped ? raw.replace(escapeSequence, meaningOf) : raw;
  }

  function meaningOf(_: string, long?: string, short?: string, single?: string): string {
    const code = long ?? short;
    if (code) return String.fromCharCode(Number.parseInt(code, 16));
    if (!single) throw unexpected();
    return controls[single] ?? single;
  }

  function unexpected() {
    return new SyntaxError(`Unexpected ${source[at] ?? 'end'} at position ${at} of the reply`);
  }
}
