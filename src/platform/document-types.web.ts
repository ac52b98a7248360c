import type * as phone from './document-types';

/** A browser would hide the files whose type it doesn't know, Markdown first of all. */
export const documentTypes: typeof phone.documentTypes = ['*/*'];
