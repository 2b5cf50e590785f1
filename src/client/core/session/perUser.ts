interface State {
  readonly name: string | undefined;
  readonly fields: object;
  readonly fresh: () => object;
}

const states: State[] = [];
/** What an earlier page held, by the states' names, until the module that holds it is loaded. */
const unclaimed = new Map<string, object>();

/**
 * What a module holds for the user: the fields begin anew for the next one. Read them from the object each time.
 *
 *   const search = perUser(() => ({ lastText: '' }));
 *
 * With a name it is work that the user would miss after a reload: plain data and records of it survive, as parameters do.
 */
export function perUser<T extends object>(fresh: () => T, name?: string): T {
  const fields = fresh();
  states.push({ name, fields, fresh });
  if (name) {
    Object.assign(fields, unclaimed.get(name));
    unclaimed.delete(name);
  }
  return fields;
}

export function resetPerUser(): void {
  unclaimed.clear();
  for (const { fields, fresh } of states) Object.assign(fields, fresh());
}

/** What the next page takes over, each with its state's name and its own. */
export function fieldsToKeep(): (readonly [place: readonly [state: string, field: string], value: unknown])[] {
  const named = states.flatMap(({ name, fields }) => (name ? [[name, fields] as const] : []));
  return [...unclaimed, ...named].flatMap(([name, fields]) =>
    Object.entries(fields).map(([field, value]) => [[name, field], value] as const),
  );
}

export function takeOverField([name, field]: readonly [state: string, field: string], value: unknown): void {
  const kept = { ...unclaimed.get(name), [field]: value };
  const state = states.find((other) => other.name === name);
  if (state) Object.assign(state.fields, kept);
  else unclaimed.set(name, kept);
}
