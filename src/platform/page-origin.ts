/** An app on a phone has no page. */
export const pageOrigin = (): string => '';
