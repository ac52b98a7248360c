/** Settings of the build. Without them a phone talks to the local server of its developer. */
const host = (setting: string | undefined) => setting || 'http://localhost:8787';

export const apiHosts = {
  globalProd: host(process.env.EXPO_PUBLIC_API_GLOBAL_PROD),
  globalTest: host(process.env.EXPO_PUBLIC_API_GLOBAL_TEST),
  domesticProd: host(process.env.EXPO_PUBLIC_API_DOMESTIC_PROD),
  domesticTest: host(process.env.EXPO_PUBLIC_API_DOMESTIC_TEST),
};
export type ApiHosts = typeof apiHosts;
