export { filePart } from './file-part';

export interface Transfer {
  url: string;
  method?: string;
  headers?: Record<string, string>;
  body?: string | FormData;
  timeoutMs: number;
  /** How much of the body is sent; only told when its size is known. */
  onSent?: (sentBytes: number, totalBytes: number) => void;
  /** The answer so far, each time it has grown. */
  onText?: (text: string) => void;
}

export interface TransferEnd {
  kind: 'done' | 'failed' | 'timeout';
  /** 0 when no answer came. */
  status: number;
  text: string;
}

export interface RunningTransfer {
  /** Never fails; after `abort` it never comes. */
  end: Promise<TransferEnd>;
  abort(): void;
}

/** A request that tells how far it is, which the plain one does not. */
export function startTransfer(transfer: Transfer): RunningTransfer {
  const xhr = new XMLHttpRequest();
  xhr.open(transfer.method ?? 'POST', transfer.url);
  xhr.timeout = transfer.timeoutMs;
  for (const [name, value] of Object.entries(transfer.headers ?? {})) {
    xhr.setRequestHeader(name, value);
  }
  if (transfer.onSent) {
    xhr.upload.onprogress = ({ lengthComputable, loaded, total }) => {
      if (lengthComputable && total > 0) transfer.onSent?.(loaded, total);
    };
  }
  if (transfer.onText) xhr.onprogress = () => transfer.onText?.(xhr.responseText);

  const end = new Promise<TransferEnd>((resolve) => {
    const ends = (kind: TransferEnd['kind']) => () =>
      resolve({ kind, status: xhr.status, text: kind === 'done' ? xhr.responseText : '' });
    xhr.onload = ends('done');
    xhr.onerror = ends('failed');
    xhr.ontimeout = ends('timeout');
  });
  xhr.send(transfer.body);
  return { end, abort: () => xhr.abort() };
}
