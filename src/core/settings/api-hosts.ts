import { buildSettings } from '@/platform/build-settings';
import { pageOrigin } from '@/platform/page-origin';

const {
  apiOrigin,
  apiGlobalProd,
  apiGlobalTest,
  apiDomesticProd,
  apiDomesticTest,
  apiTestAddress,
} = buildSettings;

/** A browser's server is the one its page came from; the developer's loop names another. */
const own = apiOrigin || pageOrigin();
const ofDeveloper = 'http://localhost:8787';

export const apiHosts = {
  play: {
    prod: own || apiGlobalProd || ofDeveloper,
    test: apiGlobalTest || own || ofDeveloper,
  },
  domestic: {
    prod: own || apiDomesticProd || ofDeveloper,
    test: apiDomesticTest || own || ofDeveloper,
  },
};

/** What the address of a test server holds. */
export const testHostNames = [apiGlobalTest, apiDomesticTest, apiTestAddress].flatMap((address) =>
  address ? [address.replace(/^\w+:\/\/|[/:].*$/g, '').toLowerCase()] : [],
);
