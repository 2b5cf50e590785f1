const resets: (() => void)[] = [];

/**
 * What a module holds for the user: the fields begin anew for the next one. Read them from the object each time.
 *
 *   const search = perUser(() => ({ lastText: '' }));
 */
export function perUser<T extends object>(fresh: () => T): T {
  const state = fresh();
  resets.push(() => Object.assign(state, fresh()));
  return state;
}

export function resetPerUser(): void {
  for (const reset of resets) reset();
}
