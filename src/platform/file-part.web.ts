/*
 * Fetches the file's bytes at once and wraps them in a File.
 */
import type * as phone from './file-part';

export const filePart: typeof phone.filePart = async (uri, name, type) =>
  new File([await (await fetch(uri)).blob()], name, { type });
