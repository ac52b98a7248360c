import { clientPlatform } from './client-platform';

/** The documents that people learn from, as a phone's own files know them. */
export const documentTypes = [
  'application/pdf',
  'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  'text/plain',
  'text/csv',
  'image/*',
  'text/markdown',
  // iOS has one name for Markdown, and asks for nothing that it doesn't know.
  ...(clientPlatform() === 'ios' ? [] : ['text/x-markdown']),
];
