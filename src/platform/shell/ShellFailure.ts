import type { Failure, FileStep } from './Shell';

export class ShellFailure extends Error implements Failure {
  readonly code: number;
  readonly step: FileStep | undefined;

  constructor(message: string, code = 0, step?: FileStep) {
    super(message);
    this.code = code;
    this.step = step;
  }

  /** Phones fail with all kinds of things: errors, plain records, bare texts and numbers. */
  static from(reason: unknown): ShellFailure {
    if (reason instanceof ShellFailure) return reason;
    const { message, code, step } = Object(reason) as Partial<Failure>;
    return new ShellFailure(message ?? String(reason), Number(code ?? reason) || 0, step);
  }
}

/** Neither the phone nor the browser can do this at all. */
export class NotOffered extends ShellFailure {}
