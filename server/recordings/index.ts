import { inThread } from '../reading/in-thread';
import { canBeDecoded, listen } from './listen';

/** Whoever speaks at the beginning of a recording; null when nothing can be heard in it. */
export const hearSpeaker = (path: string) =>
  canBeDecoded(path) ? inThread('listen', path) : listen(path);
