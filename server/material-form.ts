import { mediaKindOf } from './media-kind';
import type { Form } from './reading/read-material';
import { refuse } from './refusal';

/** The extension under which it is stored tells later how to read it. */
const forms: Record<Form, string> = {
  pdf: 'application/pdf',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  png: 'image/png',
  jpg: 'image/jpeg',
  webp: 'image/webp',
  csv: 'text/csv',
  md: 'text/markdown',
  txt: 'text/plain',
};

const sameAs: Record<string, Form> = { markdown: 'md', jpeg: 'jpg' };
const PICTURES = ['png', 'jpg', 'webp'];

/** The content tells what a file is, its name only which kind of text. */
export function formOf(bytes: Uint8Array, name: string) {
  const ending = /\.(\w+)$/.exec(name)?.[1]?.toLowerCase() ?? '';
  const named = sameAs[ending] ?? ending;
  const found = contentOf(bytes) ?? (named || 'txt');
  // A picture in name only can't be one; a broken PDF is told apart when it is read.
  if (!(found in forms) || (PICTURES.includes(found) && contentOf(bytes) !== found)) {
    return refuse(415, '不支持的文件格式', 'This kind of file is not supported');
  }
  return { extension: found, mime: forms[found as Form] };
}

function contentOf(bytes: Uint8Array) {
  const head = Buffer.from(bytes.subarray(0, 1024)).toString('latin1');
  if (head.includes('%PDF-')) return 'pdf';
  if (head.startsWith('PK\x03\x04')) return 'pptx';
  const media = mediaKindOf(bytes);
  return media?.kind === 'image' ? media.extension : undefined;
}
