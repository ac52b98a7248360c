import { pageOrigin } from '@/platform/page-origin';

/** A browser's server is the one its page came from; the developer's loop names another. */
const own = process.env.EXPO_PUBLIC_API_ORIGIN || pageOrigin();
const ofDeveloper = 'http://localhost:8787';

/** A phone's servers are settings of the build. */
export const apiHosts = {
  play: {
    prod: own || process.env.EXPO_PUBLIC_API_GLOBAL_PROD || ofDeveloper,
    test: process.env.EXPO_PUBLIC_API_GLOBAL_TEST || own || ofDeveloper,
  },
  domestic: {
    prod: own || process.env.EXPO_PUBLIC_API_DOMESTIC_PROD || ofDeveloper,
    test: process.env.EXPO_PUBLIC_API_DOMESTIC_TEST || own || ofDeveloper,
  },
};

/** What the address of a test server holds. */
export const testHostNames = [
  process.env.EXPO_PUBLIC_API_GLOBAL_TEST,
  process.env.EXPO_PUBLIC_API_DOMESTIC_TEST,
  process.env.EXPO_PUBLIC_API_TEST_ADDRESS,
].flatMap((address) => (address ? [address.replace(/^\w+:\/\/|[/:].*$/g, '').toLowerCase()] : []));
