/** The phone knows its font. */
export const systemFont: { fontFamily?: string } = {};
