import type { systemFont as systemFontOfPhone } from './system-font';

/** The page names the fonts, so that Chinese and Latin words match. */
export const systemFont: typeof systemFontOfPhone = { fontFamily: 'inherit' };
