/** A native module as the app sees it: some values at once, everything else by a call. */
export const facade = (
  constants: object,
  call: (method: string, args: unknown[]) => Promise<unknown>,
) =>
  new Proxy(constants, {
    get: (known, member: string) =>
      member in known ? Reflect.get(known, member) : (...args: unknown[]) => call(member, args),
  });
