/** The server that the app's page came from. */
export const pageOrigin = (): string => globalThis.location?.origin ?? '';
