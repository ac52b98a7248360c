import { exchange } from './exchange';

type Call = Parameters<typeof exchange>[1];

const underWay = new Map<string, ReturnType<typeof exchange>>();

/** Asks by GET, or by a POST to `…/list` or `…/getInfoByToken`, change nothing. */
const onlyReads = (url: string, { method, body }: Call) =>
  method === 'GET' || (/\/(list|get)\w*$/.test(url) && !(body instanceof FormData));

/** Something has changed on the server: whoever asks from now on must hear of it. */
export const askAnew = () => underWay.clear();

/** One question under way serves all who ask the same meanwhile. */
export async function exchangeOnce(url: string, call: Call) {
  if (!onlyReads(url, call)) return exchange(url, call).finally(askAnew);
  const question = JSON.stringify([url, call]);
  const begun = underWay.get(question) ?? exchange(url, call);
  underWay.set(question, begun);
  try {
    return await begun;
  } finally {
    if (underWay.get(question) === begun) underWay.delete(question);
  }
}
