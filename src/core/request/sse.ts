export interface SseFrame {
  event: string;
  data: string;
}

function parseSSEFrame(frame: string): SseFrame | null {
  let event = 'message';
  const data: string[] = [];
  for (const line of frame.split(/\r?\n/)) {
    if (line.startsWith('event:')) event = line.slice(6).trim() || 'message';
    if (line.startsWith('data:')) data.push(line.slice(5).trim());
  }
  return data.length ? { event, data: data.join('\n') } : null;
}

/** Cuts the new frames out of a text that grows; at its end also the one that was not closed. */
export function createFrameCutter(separator: string | RegExp) {
  let read = 0;
  let open = '';
  return (text: string, atEnd = false) => {
    const frames = (open + text.slice(read)).split(separator);
    read = text.length;
    open = atEnd ? '' : (frames.pop() ?? '');
    return frames.flatMap((frame) => parseSSEFrame(frame) ?? []);
  };
}
