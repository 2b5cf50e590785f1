/*
 * Functions that the oldest web views lack. They have to be there before any other module runs. For the app the library
 * of types ends with these web views: a newer function is an error until it has its stand-in here.
 */

declare global {
  interface ReadonlyArray<T> {
    findLast(test: (item: T) => unknown): T | undefined;
    findLastIndex(test: (item: T) => unknown): number;
  }
  interface Array<T> extends ReadonlyArray<T> {}
  /** Old web views leave it out, and so does a report to the server then. */
  interface Error {
    cause?: unknown;
  }
  interface ErrorConstructor {
    new (message: string, options: { cause: unknown }): Error;
  }
}

/** Nobody meets them on a walk through an object. */
function lend(owner: object, functions: Readonly<Record<string, unknown>>): void {
  for (const [name, value] of Object.entries(functions))
    if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
}

function at(this: ArrayLike<unknown>, index: number) {
  return this[index < 0 ? this.length + index : index];
}
for (const { prototype } of [Array, String, Object.getPrototypeOf(Uint8Array)]) lend(prototype, { at });

lend(Array.prototype, {
  findLast(this: unknown[], test: (item: unknown) => unknown) {
    return this[this.findLastIndex(test)];
  },
  findLastIndex(this: unknown[], test: (item: unknown) => unknown) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index])) index--;
    return index;
  },
});

lend(String.prototype, {
  replaceAll(this: string, found: string | RegExp, text: string) {
    const every = found instanceof RegExp ? found : new RegExp(found.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'g');
    return this.replace(every, text);
  },
});

lend(Element.prototype, {
  replaceChildren(this: Element, ...nodes: (Node | string)[]) {
    this.textContent = '';
    this.append(...nodes);
  },
});

for (const [name, attribute] of [
  ['role', 'role'],
  ['ariaInvalid', 'aria-invalid'],
]) {
  if (name in Element.prototype) continue;
  Object.defineProperty(Element.prototype, name, {
    get(this: Element) {
      return this.getAttribute(attribute);
    },
    set(this: Element, value: string) {
      this.setAttribute(attribute, value);
    },
  });
}
