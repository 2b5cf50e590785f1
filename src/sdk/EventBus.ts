type EventType<E> = abstract new (...args: never[]) => E;
type Handler = (event: never) => void;

/** Events of the whole app: handlers run at once, in the order in which they were added. */
export class EventBus {
  private handlers = new Map<unknown, readonly Handler[]>();

  /** Gives the function that removes the handler again. */
  addHandler<E>(type: EventType<E>, handler: (event: E) => void): () => void {
    // Lists are replaced, never changed: one that is being walked stays as it was.
    this.handlers.set(type, [...this.handlersOf(type), handler]);
    return () => {
      const rest = this.handlersOf(type).filter((other) => other !== handler);
      this.handlers.set(type, rest);
    };
  }

  fire(event: object): void {
    const errors: unknown[] = [];
    for (const handler of this.handlersOf(event.constructor)) {
      try {
        handler(event as never);
      } catch (error) {
        errors.push(error);
      }
    }
    if (errors.length) throw combined(errors);
  }

  private handlersOf(type: unknown): readonly Handler[] {
    return this.handlers.get(type) ?? [];
  }
}

/** One error for several, which are told as its causes. */
export function combined(errors: readonly unknown[]): unknown {
  return errors.length === 1 ? errors[0] : new Error(errors.map(String).join('; '), { cause: errors });
}
