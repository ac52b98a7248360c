export const deviceLocale = () => navigator.languages[0] ?? navigator.language;
