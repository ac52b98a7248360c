// For values that came from elsewhere: a server, a stored text, a module of the phone.

/** Any value as trimmed text; empty for none. */
export const textOf = (value: unknown) => String(value ?? '').trim();

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
