import { type Kind, type KindLike, kindOf, type ValueOf } from './record';

/** The reply of a method that answers nothing: success alone is the answer. */
export const nothing = { name: 'nothing' } as const;

export interface Method<A extends readonly unknown[] = readonly unknown[], R = unknown> {
  /** The method's name on the server, where several methods here share one. */
  readonly name?: string;
  readonly args: readonly Argument[];
  readonly reply: KindLike | typeof nothing;
  /** Only for the type checker: what a caller gives and gets. */
  call?(...args: A): R;
}

/** An argument is given by the caller, or is the same in every call. */
type Argument = KindLike | Constant;
interface Constant {
  readonly constant: unknown;
  readonly kind: KindLike;
}

/** An argument that every call sends alike: callers don't give it. */
export function always<K extends KindLike>(kind: K, constant: ValueOf<K>): Constant {
  return { kind, constant };
}

type CallerArgs<A extends readonly Argument[]> = A extends readonly [
  infer First,
  ...infer Rest extends readonly Argument[],
]
  ? First extends Constant
    ? CallerArgs<Rest>
    : [ValueOf<First>, ...CallerArgs<Rest>]
  : [];
type ReplyOf<R> = R extends typeof nothing ? undefined : ValueOf<R>;

/**
 * `method([text, () => QuerySurveilRequest], () => QuerySurveilResponseV2)`. The reply kind says
 * how the answer is read: `text` one text, `int` one number, `nothing` no value, all others an object.
 * `name` is given where two methods of one name differ by their arguments.
 */
export function method<const A extends readonly Argument[], const R extends KindLike | typeof nothing>(
  args: A,
  reply: R,
  name?: string,
): Method<CallerArgs<A>, ReplyOf<R>> {
  return { args, reply, name };
}

/** The kinds of everything that a call sends, what callers don't give included. */
export const argumentKinds = (method: Method): Kind<unknown>[] =>
  method.args.map((argument) => kindOf('constant' in argument ? argument.kind : argument));

/** What the reply holds; undefined for nothing. */
export const replyKind = ({ reply }: Method): Kind<unknown> | undefined =>
  reply === nothing ? undefined : kindOf(reply as KindLike);

export interface Service<M extends Record<string, Method> = Record<string, Method>> {
  readonly interfaceName: string;
  readonly entryName: string;
  readonly policyName: string;
  readonly methods: M;
}

/** What the app calls: each method gives a promise with exactly one outcome. */
export type Stub<S extends Service> = {
  readonly [N in keyof S['methods']]: S['methods'][N] extends Method<infer A, infer R>
    ? (...args: A) => Promise<R>
    : never;
};

export function service<M extends Record<string, Method>>(
  interfaceName: string,
  entryName: string,
  policyName: string,
  methods: M,
): Service<M> {
  return { interfaceName, entryName, policyName, methods };
}
