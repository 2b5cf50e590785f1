/** One constant of a table: its name and the table's own columns. */
type Constant<C> = Readonly<C> & { readonly name: string };

type CodeTable<N extends string, C> = { readonly [K in N]: Constant<C> } & {
  readonly values: readonly Constant<C>[];
};

type Missing = null | undefined;

/** Makes the lookups of a table. A lookup compares exactly and answers the first match. */
interface By<C> {
  /** `by('code')` answers the constant, or undefined. */
  <K extends keyof C>(column: K): (value: C[K] | Missing) => C | undefined;
  /** `by('code', 'text', absent)` answers another column, or what `absent` makes of a value that no constant has. */
  <K extends keyof C, A extends keyof C, D = undefined>(
    column: K,
    answer: A,
    absent?: (value: C[K] | Missing) => D,
  ): (value: C[K] | Missing) => C[A] | D;
}

/**
 * Declares a fixed table of constants. Their order matters: lists show them in it.
 *
 *   export const Light = codeTable(
 *     (code: string, colour: string) => ({ code, colour }),
 *     { 停: ['0', '#d90000'], 行: ['1', '#00811b'] },
 *     (by) => ({ fromCode: by('code') }),
 *   );
 *
 *   Light.停.code;                  // '0'
 *   Light.fromCode('1')?.name;      // '行'
 *   Light.values.map((light) => light.colour);
 */
/* @__NO_SIDE_EFFECTS__ */
export function codeTable<N extends string, R extends readonly unknown[], C extends object, L extends object = object>(
  columns: (...row: R) => C,
  rows: Readonly<Record<N, NoInfer<R>>>,
  lookups?: (by: By<Constant<C>>, constants: readonly Constant<C>[]) => L,
): CodeTable<N, C> & L {
  const constants = Object.entries<R>(rows).map(([name, row]): Constant<C> => ({ name, ...columns(...row) }));
  const by = (column: keyof Constant<C>, answer?: keyof Constant<C>, absent?: (value: unknown) => unknown) => {
    return (value: unknown) => {
      const found = constants.find((constant) => constant[column] === value);
      if (!answer) return found;
      return found ? found[answer] : absent?.(value);
    };
  };
  return {
    ...Object.fromEntries(constants.map((constant) => [constant.name, constant])),
    values: constants,
    ...lookups?.(by as By<Constant<C>>, constants),
  } as CodeTable<N, C> & L;
}
