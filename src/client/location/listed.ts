/** The server may send no list, and gaps in a list. */
export const listed = <T>(list: readonly (T | null)[] | null | undefined): T[] =>
  (list ?? []).filter((entry) => entry !== null);
