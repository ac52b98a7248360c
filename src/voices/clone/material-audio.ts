import { toBase64 } from '@/core/base64';

const fetched = new Map<string, Promise<string>>();

/** A whole recording in base64, for servers that can't read it by themselves. */
export function audioOf(address: string) {
  const known = fetched.get(address) ?? fetchBase64(address);
  fetched.set(address, known);
  known.catch(() => fetched.delete(address));
  return known;
}

const fetchBase64 = async (address: string) => toBase64(await (await fetch(address)).blob());
