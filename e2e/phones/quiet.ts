/** Answers what is not known with a function that answers nothing, as a phone mostly does. */
export const quiet = <Known extends object>(known: Known = {} as Known): Known =>
  new Proxy(known, {
    get: (_, name) =>
      Reflect.get(known, name) ??
      (typeof name === 'string' && name !== 'then' ? async () => {} : undefined),
  });

/** The same for many of them. */
export const quietOnes = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, quiet()]));
