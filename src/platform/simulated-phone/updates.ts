/*
 * Keeps the running, pending and failed labels and their hashes in the phone's storage, and moves
 * a label between them. A checked download yields an `install` that makes its label pending;
 * `appStarts` then turns pending into running, or `failPending` puts it among the failed.
 * Restarting the app does not itself change these labels.
 */
import type { UpdateService } from '../update-contract';
import { remember } from './memory';
import type { PhoneAnswer, PhoneWorld } from './world';

interface Package {
  label: string;
  packageHash: string;
  url: string;
  size: number;
}

/**
 * Takes update packages from the local server, checks them and remembers which one is in place.
 * It never runs what it loads: the page always runs the code that it was served.
 */
export function createUpdates(world: PhoneWorld) {
  const origin = world.updateOrigin;
  const memory = remember(world.storage, 'updates', {
    running: null as string | null,
    /** Installed, and waiting for the next start. */
    pending: null as string | null,
    failed: [] as string[],
    hashes: {} as Record<string, string>,
  });

  const service: Omit<UpdateService, 'getConfiguration'> = {
    async getPackage(state) {
      // The two states are also the names of the fields in memory, so `pending` reads
      // `memory.pending`.
      const { [state]: label, hashes } = memory.get();
      return label ? { label, appVersion: world.version, packageHash: hashes[label] ?? '' } : null;
    },

    async markRunningWell() {},

    async checkForUpdate(deploymentKey) {
      const { running, pending, failed } = memory.get();
      const answer = await world.request(`${origin}/updates/${encodeURIComponent(deploymentKey)}`);
      if (!answer.ok) throw new Error('The update service does not answer');
      const { data } = (await answer.json()) as { data: Package | null };
      // A label already in place or waiting is no news. One that failed is still offered, but
      // marked, so the caller decides.
      if (!data || data.label === running || data.label === pending) return null;
      return {
        label: data.label,
        failedInstall: failed.includes(data.label),
        download: (onProgress) => download(data, onProgress),
      };
    },

    // What runs stays in place, and the known hashes stay too.
    clearUpdates: async () => memory.set({ pending: null, failed: [] }),

    async restartIfPending() {
      if (memory.get().pending) world.app.restart();
    },
  };

  async function download(
    { label, packageHash, url, size }: Package,
    onProgress?: (progress: { receivedBytes: number; totalBytes: number }) => void,
  ) {
    // A relative address such as `/v2` is resolved against the origin; an absolute one stays as it
    // is.
    const answer = await world.request(new URL(url, origin).href);
    if (!answer.ok) throw new Error('The update could not be loaded');
    const content = await readAll(answer, (receivedBytes) =>
      onProgress?.({ receivedBytes, totalBytes: size }),
    );
    // Compared as text, so the server has to send lower-case hex. Throwing here means that no
    // `install` is handed out for such content.
    if ((await sha256(content)) !== packageHash) throw new Error('The update is damaged');
    // Memory is read again at the call, so hashes stored since the download are kept.
    const install = async () =>
      memory.set({ pending: label, hashes: { ...memory.get().hashes, [label]: packageHash } });
    return { label, packageHash, install };
  }

  return {
    ...service,
    /** What waited for a new start of the app is in place now. */
    appStarts() {
      const { pending, running } = memory.get();
      // With `v1` running and `v2` pending, `v2` becomes running and is returned. With nothing
      // pending, the running label is returned, or null if there is none.
      if (pending) memory.set({ running: pending, pending: null });
      return pending ?? running;
    },
    /** The update that waits did not run on this device. */
    failPending() {
      const { pending, failed } = memory.get();
      if (pending) memory.set({ pending: null, failed: [...failed, pending] });
    },
    state: memory.get,
  };
}

/**
 * Reports the running sum of bytes, not the size of each part. Without a body it reports nothing
 * and returns an empty buffer.
 */
async function readAll({ body }: PhoneAnswer, onReceived: (bytes: number) => void) {
  const chunks: BlobPart[] = [];
  let received = 0;
  const reader = body?.getReader();
  for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
    chunks.push(part.value as BlobPart);
    received += part.value.length;
    onReceived(received);
  }
  return new Blob(chunks).arrayBuffer();
}

async function sha256(content: ArrayBuffer) {
  const digest = await crypto.subtle.digest('SHA-256', content);
  // Padding keeps two digits a byte: 10 becomes `0a`, not `a`.
  return [...new Uint8Array(digest)].map((byte) => byte.toString(16).padStart(2, '0')).join('');
}
