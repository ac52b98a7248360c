/** Tells screen readers in which language to speak; a phone's ask the system. */
export const setPageLanguage = (_language: string): void => {};
