import type { ApiHosts } from './api-hosts';

/** The page's own server, unless the developer's loop serves the page from another one. */
const own = process.env.EXPO_PUBLIC_API_ORIGIN || globalThis.location?.origin || '';

export const apiHosts: ApiHosts = {
  globalProd: own,
  globalTest: process.env.EXPO_PUBLIC_API_GLOBAL_TEST || own,
  domesticProd: own,
  domesticTest: process.env.EXPO_PUBLIC_API_DOMESTIC_TEST || own,
};
