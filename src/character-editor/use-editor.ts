/*
 * Builds the `Editor` that the character editor works with and hands it to components through
 * React context. `createEditor` ties a fresh state for one agent to the app's real server,
 * navigation, analytics and alerts; `useNewEditor` keeps that object for the life of the screen.
 * Components under `EditorProvider` then subscribe to parts of its state, and `useSpeech` joins
 * the chosen voice with the config.
 */
import { createContext, useContext, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { track } from '@/core/analytics';
import * as api from '@/core/api';
import { currentRootRoute, navigate } from '@/core/navigation';
import type { RouteAgent } from '@/core/routes';
import { loadServerConfig, serverConfig, useConfig } from '@/core/settings/config';
import { t } from '@/core/texts';
import { clientPlatform } from '@/platform/client-platform';
import { showAlert, showToast } from '@/ui';
import { createEditorState, type Editor } from './editor';
import type { EditorField } from './form';
import { speechOf } from './speech';

/** Where people may be when an answer comes late, and be led on to the companion. */
const NEAR: (string | undefined)[] = ['AgentEdit', 'AgentDetail', 'Main'];
/**
 * With no current route the name is undefined, which is not in the list, so nobody is moved.
 */
const isNear = () => NEAR.includes(currentRootRoute()?.name);

const createEditor = (agent: RouteAgent, show: (field: EditorField) => void): Editor => ({
  agent,
  state: createEditorState(agent),
  server: api,
  // Read at each call, so a config that arrives after the editor was made is still seen.
  config: () => serverConfig.getState().config,
  alert: showAlert,
  notice: (text) => (clientPlatform() === 'android' ? showToast(text) : showAlert(t('提示'), text)),
  track,
  show,
  isOpen: () => currentRootRoute()?.name === 'AgentEdit',
  openPage(saved, from) {
    // Somebody who has gone elsewhere while the answer was on its way is left there.
    if (!isNear()) return;
    navigate('Main', from === 'home' ? { screen: 'Home' } : undefined);
    navigate('AgentDetail', { agent: saved });
  },
  leaveForHome: () => isNear() && navigate('Main'),
  upload: null,
});

export function useNewEditor(agent: RouteAgent, show: (field: EditorField) => void) {
  // The initializer runs once: a different `agent` or `show` in a later render does not reach this
  // editor.
  const [editor] = useState(() => createEditor(agent, show));
  useEffect(() => {
    // Whoever came by a link may be here before home has asked for it.
    if (!serverConfig.getState().config) void loadServerConfig();
  }, []);
  return editor;
}

const EditorContext = createContext<Editor | null>(null);
export const EditorProvider = EditorContext.Provider;

export function useEditor() {
  const editor = useContext(EditorContext);
  if (!editor) throw new Error('This belongs inside the editor');
  return editor;
}

export function useEditorState<Value>(
  select: (state: ReturnType<Editor['state']['getState']>) => Value,
) {
  // The component renders again only when the selected value changes, so a selector should not
  // build a new object on each call.
  return useStore(useEditor().state, select);
}

export function useSpeech() {
  const { config } = useConfig();
  const voice = useEditorState((state) => state.voice);
  return speechOf(voice, config);
}
