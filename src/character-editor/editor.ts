import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AgentRecord } from '@/core/api/companions';
import { emitAgentCreated, emitAgentDeleted, emitAgentUpdated } from '@/core/events';
import { reasonOf } from '@/core/reason';
import { ApiError } from '@/core/request';
import type { RouteAgent } from '@/core/routes';
import type { ServerConfig } from '@/core/settings/server-config';
import { ownText, t } from '@/core/texts';
import type { AvatarWay } from './avatar';
import {
  type AgentEditFormValues,
  type CharacterTexts,
  type EditorField,
  readForm,
  textsOf,
} from './form';
import { type AvatarMedia, buildAgentCreateTrackProperties, saveBody, savedRecord } from './record';
import { type CharacterVoice, speechOf, voiceOf } from './speech';
import { syncWechatPersona } from './wechat-sync';

interface EditorState {
  texts: CharacterTexts;
  media: AvatarMedia;
  voice: CharacterVoice;
  avatarUploading: boolean;
  /** A save or a farewell is under way. */
  submitting: boolean;
  /** Checked, and waiting for a yes. */
  pending: AgentEditFormValues | null;
  /** Has just come into being. */
  created: AgentRecord | null;
  sheet: 'voice' | 'language' | 'brief' | null;
}

/** All that the editor touches; a test hands in small functions of its own. */
export interface Editor {
  /** As it was when the editor opened; empty for a new companion. */
  agent: RouteAgent;
  state: StoreApi<EditorState>;
  server: Pick<
    typeof api,
    'createAgent' | 'updateAgent' | 'deleteAgent' | 'getWechatClawStatus' | 'connectWechatClaw'
  >;
  config(): ServerConfig | null;
  alert(title: string, message?: string): void;
  notice(text: string): void;
  track(event: string, properties: Record<string, unknown>): void;
  /** Brings a field into sight, ready to be written in. */
  show(field: EditorField): void;
  /** The editor is what one sees. */
  isOpen(): boolean;
  openPage(agent: AgentRecord, from: 'home' | 'anywhere'): void;
  leaveForHome(): void;
  /** Becomes true when the new picture has come. */
  upload: Promise<boolean> | null;
}

/** Some openers know only the second name of the id. */
export const idOf = (agent: RouteAgent) => agent.id ?? agent.modelId;

export function createEditorState(agent: RouteAgent) {
  return createStore<EditorState>(() => ({
    texts: textsOf(agent),
    media: { avatar: agent.avatar ?? '', avatarVideo: agent.avatarVideo ?? null },
    voice: voiceOf(agent, idOf(agent) === undefined),
    avatarUploading: false,
    submitting: false,
    pending: null,
    created: null,
    sheet: null,
  }));
}

export const write = ({ state }: Editor, name: keyof CharacterTexts, text: string) =>
  state.setState(({ texts }) => ({ texts: { ...texts, [name]: text } }));

/** The old face stays until the new one is there. */
export async function changeAvatar(editor: Editor, way: AvatarWay) {
  const { state, alert } = editor;
  const file = await way.pick().catch(() => alert(t(way.pickFailed)));
  if (!file || state.getState().avatarUploading) return;

  state.setState({ avatarUploading: true });
  editor.upload = way.upload(file).then(
    (media) => {
      state.setState({ media });
      return true;
    },
    (failure) => {
      alert(...way.explain(failure));
      return false;
    },
  );
  await editor.upload;
  state.setState({ avatarUploading: false });
}

/** A new companion is saved at once, a change asks first. */
export async function confirm(editor: Editor) {
  const { state, agent } = editor;
  if (state.getState().submitting) return;
  if (state.getState().avatarUploading && !(await pictureCame(editor))) return;

  const { texts, media, voice } = state.getState();
  const form = readForm(texts, { avatar: media.avatar, sound: voice.sound });
  if ('problem' in form) {
    editor.show(form.field);
    editor.alert(t(form.problem));
  } else if (idOf(agent) === undefined) await save(editor, form);
  else state.setState({ pending: form });
}

/** Whoever confirms while a picture is on its way means the new one. */
async function pictureCame(editor: Editor) {
  const came = await whileSubmitting(editor, async () => editor.upload);
  return Boolean(came) && editor.isOpen();
}

export async function confirmChange(editor: Editor) {
  const { pending } = editor.state.getState();
  editor.state.setState({ pending: null });
  if (pending) await save(editor, pending);
}

const save = (editor: Editor, values: AgentEditFormValues) =>
  whileSubmitting(editor, () =>
    idOf(editor.agent) === undefined ? create(editor, values) : change(editor, values),
  );

async function create(editor: Editor, values: AgentEditFormValues) {
  const { state, server, track } = editor;
  const { media, voice } = state.getState();
  const { saved: language } = speechOf(voice, editor.config());
  const told = buildAgentCreateTrackProperties(language, media, voice);
  track('agent_create_submit', told);
  try {
    const sent = saveBody(values, media, voice, language);
    const created = savedRecord(editor.agent, await server.createAgent(sent), sent, voice);
    emitAgentCreated(created);
    track('agent_create_success', told);
    state.setState({ created });
  } catch (failure) {
    const isError = failure instanceof Error;
    track('agent_create_fail', {
      ...told,
      errorCode: isError ? failure.name : 'unknown',
      errorMessage: isError ? failure.message : '',
    });
    editor.alert(t('{{var0}}失败', { var0: t('创建') }), reasonOf(failure));
  }
}

async function change(editor: Editor, values: AgentEditFormValues) {
  const { agent, state, server } = editor;
  const { media, voice } = state.getState();
  const { saved: language } = speechOf(voice, editor.config());
  const id = idOf(agent)!;
  try {
    const sent = saveBody(values, media, voice, language);
    const reply = await server.updateAgent({ id, ...sent });
    const saved = savedRecord({ ...agent, id }, reply, sent, voice);
    emitAgentUpdated(saved);
    editor.openPage(saved, 'anywhere');
    void syncWechatPersona(editor, saved.id);
  } catch (failure) {
    editor.alert(t('{{var0}}失败', { var0: t('修改') }), whyNotChanged(failure));
  }
}

/** Another device may have said farewell meanwhile; what was written here stays. */
const whyNotChanged = (failure: unknown) =>
  failure instanceof ApiError && failure.code === 404
    ? ownText('TA 已经在别处和你告别了。你写的内容还留在这里，需要的话可以先复制走。')
    : reasonOf(failure);

/** The new companion has been looked at; now people get to know each other. */
export function meetCreated({ state, openPage }: Editor) {
  const { created } = state.getState();
  state.setState({ created: null });
  if (created) openPage(created, 'home');
}

export const sayFarewell = (editor: Editor) =>
  whileSubmitting(editor, async () => {
    const id = idOf(editor.agent);
    if (id === undefined) return;
    try {
      await editor.server.deleteAgent({ id });
      emitAgentDeleted(id);
      editor.alert(t('已删除'));
      editor.leaveForHome();
    } catch (failure) {
      editor.alert(t('删除失败'), reasonOf(failure));
    }
  });

/** A second tap while the first is at work does nothing. */
async function whileSubmitting<Result>({ state }: Editor, work: () => Promise<Result>) {
  if (state.getState().submitting) return;
  state.setState({ submitting: true });
  try {
    return await work();
  } finally {
    state.setState({ submitting: false });
  }
}
