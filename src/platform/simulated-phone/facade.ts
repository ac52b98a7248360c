/**
 * A native module as the app sees it: some values at once, everything else by a call. It has no
 * "then", or an async function that answers the module would wait for it for ever.
 */
export const facade = (
  constants: object,
  call: (method: string, args: unknown[]) => Promise<unknown>,
) =>
  new Proxy(constants, {
    get: (known, member: string) =>
      member in known || member === 'then'
        ? Reflect.get(known, member)
        : (...args: unknown[]) => call(member, args),
  });
