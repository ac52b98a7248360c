/*
 * Joins the import flow to the real server, pickers, player and alerts, and ties it to the life of
 * a React component. The hook makes one flow for each mounted component, clears it whenever the
 * sheet is hidden, and lets the player's end signal clear the playing mark.
 */
import { useEffect, useState } from 'react';
import { track } from '@/core/analytics';
import * as api from '@/core/api';
import { pickAndUploadAvatarImage } from '@/core/avatar-upload';
import { emitAgentCreated } from '@/core/events';
import { voicePlayer } from '@/core/player';
import { normalizeUploadUri } from '@/core/square-picture';
import { getCurrentLanguage, t } from '@/core/texts';
import { prepareAndroidUploadUri } from '@/core/upload-address';
import { filePart } from '@/platform/file-part';
import { type PickedFile, pickers } from '@/platform/pickers';
import { uploadFileModule } from '@/platform/upload-file-module';
import { showAlert } from '@/ui';
import { type CardImport, createImportState, resetImport } from './card-import';

async function parse({ uri, name, type }: PickedFile) {
  const form = new FormData();
  form.append('file', await filePart(await readableAddress(uri, name), name, type));
  return api.parseCharacterCardImport(form);
}

async function readableAddress(uri: string, name: string) {
  const address = normalizeUploadUri(uri.trim());
  // A content address of Android is copied to a readable one first. When no copy can be made, the
  // error thrown here reaches parseCard, which shows it.
  if (!address.startsWith('content://')) return address;
  if (!uploadFileModule.canCopy()) throw new Error(t('文件读取失败'));
  return prepareAndroidUploadUri(address, name);
}

/** The server's names for the languages in which companions speak. */
const spoken: Record<string, string> = { zh: 'cn', ja: 'ja', ko: 'ko' };

const createImport = (): CardImport => ({
  state: createImportState(),
  server: { ...api, parse },
  pickers,
  pickAvatar: pickAndUploadAvatarImage,
  player: voicePlayer,
  // Only the first two letters count: 'zh-Hans' gives 'cn', and 'fr', which has no entry, gives
  // 'en'.
  language: () => spoken[getCurrentLanguage().slice(0, 2)] ?? 'en',
  alert: (title, message) => showAlert(title, message),
  created: emitAgentCreated,
  track: (event, properties) => void track(event, properties),
});

export function useCardImport(visible: boolean) {
  // createImport is passed uncalled, so React runs it for the first render and keeps that flow.
  const [flow] = useState(createImport);
  useEffect(() => {
    if (!visible) resetImport(flow);
  }, [flow, visible]);
  useEffect(() => {
    const end = voicePlayer.onEnd(() => flow.state.setState({ playing: null }));
    return () => {
      // Unsubscribes before stopping, so the stop cannot write to the store of a component that is
      // gone.
      end();
      voicePlayer.stop();
    };
  }, [flow]);
  return flow;
}
