import { MyTransCode } from '../src/shared/_enum/MyTransCode';

/** How a call is to end instead of its real answer. */
export interface Direction {
  /** `TraffRemoteService.queryTraffsV2`, or `upload.ssp/uploadData` for a form. */
  readonly method: string;
  /** A refusal with this code, and its message unless the code has one of its own. */
  readonly code?: string;
  readonly message?: string;
  /** An HTTP status. */
  readonly status?: number;
  /** The exact text of the reply. */
  readonly body?: string;
  /** Milliseconds to wait first; alone, the real answer follows. */
  readonly delay?: number;
  /** For how many calls; one when it isn't given. */
  readonly times?: number;
}

/** Keeps what was asked, and lets tests and curious people decide what is answered. */
export class Director {
  calls: { service: string; method: string; args: readonly unknown[] }[] = [];
  /** The time of day, "HH:mm", at which the city's clock stands; empty for the real one. */
  clock = '';
  private directions: { direction: Direction; left: number }[] = [];

  direct(direction: Direction) {
    this.directions.push({ direction, left: direction.times ?? 1 });
  }

  /** `?clock=10:30` in the page's own address sets it for that page. */
  clockFor(page: URLSearchParams): string | null {
    return /^([01]?\d|2[0-3]):[0-5]\d$/.exec(page.get('clock') ?? this.clock)?.[0] ?? null;
  }

  /**
   * The page's own address directs as well: `?fail=login:L-W01,current` lets single methods fail, with
   * or without a code, and `?slow=2000` lets every call wait.
   */
  directionFor(service: string, method: string, page: URLSearchParams): Direction | undefined {
    const name = `${service}.${method}`;
    const found = this.directions.find(({ direction }) => direction.method === name);
    if (found) {
      found.left--;
      if (!found.left) this.directions.splice(this.directions.indexOf(found), 1);
      return found.direction;
    }
    const delay = Number(page.get('slow'));
    const failing = page
      .get('fail')
      ?.split(',')
      .find((entry) => entry.split(':')[0] === method);
    if (failing) return { method: name, delay, code: failing.split(':')[1] ?? MyTransCode.Unknown.code };
    return delay ? { method: name, delay } : undefined;
  }
}

/** Some screens look for the code in the message. */
export const messageOf = (code: string) =>
  MyTransCode.values.find((entry) => entry.code === code)?.message ?? `系统繁忙，请稍后再试。[${code}]`;
