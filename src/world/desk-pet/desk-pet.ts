import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AuthState } from '@/core/auth';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { t } from '@/core/texts';
import { createWidgetSync } from '@/core/widget-sync';
import type { desktopPetWidget } from '@/platform/desktop-pet-widget';
import { InteractionType } from '@/rules/moments';
import { companionPayload, idOf, keyOf, type PetAgent } from './payload';

export interface PetState {
  agents: PetAgent[];
  /** The server has been asked who there is, perhaps in vain. */
  loaded: boolean;
  selectedKey: string | null;
  /** What became of an invitation. */
  info: { title: string; message: string } | null;
}

/** All that the screen touches; a test hands in small functions of its own. */
export interface DeskPet {
  state: StoreApi<PetState>;
  /** Asked again after each answer: somebody else may have signed in. */
  account(): Pick<AuthState, 'token' | 'userId'>;
  server: Pick<typeof api, 'soulList' | 'poke'>;
  widget: typeof desktopPetWidget;
  sync: ReturnType<typeof createWidgetSync>;
  /** Who has been asked for a line; nobody is asked twice. */
  asked: Set<string>;
  alert(title: string): void;
}

const nobody: PetState = { agents: [], loaded: false, selectedKey: null, info: null };

export const createDeskPet = (
  given: Pick<DeskPet, 'account' | 'server' | 'widget' | 'alert'>,
): DeskPet => ({
  ...given,
  state: createStore(() => nobody),
  sync: createWidgetSync(given.widget),
  asked: new Set(),
});

/** The companions of the user before are nobody's business. */
export function meetUser(pet: DeskPet) {
  pet.state.setState(nobody);
  pet.asked.clear();
  return loadAgents(pet);
}

export const selectedAgent = ({ agents, selectedKey }: PetState) =>
  agents.find((agent) => keyOf(agent) === selectedKey);

/** A failure keeps the last list. */
export async function loadAgents({ state, account, server, alert }: DeskPet) {
  const { token } = account();
  if (!token) return state.setState({ loaded: true });
  try {
    const [{ data }, shownLast] = await Promise.all([
      server.soulList({ pageIndex: 1, pageSize: 2000 }),
      getString(STORAGE_KEYS.deskPet).catch(() => null),
    ]);
    if (account().token !== token) return;
    const agents: PetAgent[] = data ?? [];
    const { selectedKey } = state.getState();
    const isThere = (key: string | null) => agents.some((agent) => keyOf(agent) === key);
    const first = agents[0];
    const key = [selectedKey, shownLast].find(isThere) ?? (first ? keyOf(first) : selectedKey);
    state.setState({ agents, loaded: true, selectedKey: key });
  } catch {
    if (account().token !== token) return;
    state.setState({ loaded: true });
    alert(t('加载角色失败'));
  }
}

export function select(pet: DeskPet, agent: PetAgent) {
  if (pet.state.getState().selectedKey === keyOf(agent)) return;
  pet.state.setState({ selectedKey: keyOf(agent) });
  loadAgents(pet);
}

/** Who is on the phone's home screen stays there when the app begins anew. */
export function show({ account, sync }: DeskPet, agent: PetAgent) {
  setString(STORAGE_KEYS.deskPet, keyOf(agent)).catch(() => {});
  return sync(companionPayload(agent, account()));
}

const PATIENCE_S = 12;

/** Asks a companion once for the line that the widget shows. */
export async function greet({ state, account, server, asked }: DeskPet, agent: PetAgent) {
  const { token, userId } = account();
  const soulId = idOf(agent);
  if (!token || !soulId || agent.text?.trim() || asked.has(String(soulId))) return;
  asked.add(String(soulId));
  const reply = await server
    .poke({
      userId: userId ?? undefined,
      soulId,
      interactionType: InteractionType.ZORBEL_OPENING_SCENE,
      hideToast: 1,
      streamAudio: false,
      timeout: PATIENCE_S,
    })
    .catch(() => null);
  const text = reply?.text?.trim();
  if (!text || account().token !== token) return;
  const isAsked = (one: PetAgent) => String(idOf(one)) === String(soulId);
  state.setState(({ agents }) => ({
    agents: agents.map((one) => (isAsked(one) ? { ...one, text } : one)),
  }));
}

const byHand = () => ({
  title: t('添加桌宠'),
  message: t('请到系统桌面添加小组件后选择Velmora'),
});

/** Puts the companion on the phone's home screen, or tells how to. */
export async function invite({ state, account, widget, alert }: DeskPet) {
  const agent = selectedAgent(state.getState());
  if (!agent) return alert(t('请先选择一个角色'));
  const info = widget.isAvailable()
    ? await widget.addWidget(companionPayload(agent, account())).then(invited, refused)
    : byHand();
  state.setState({ info });
}

const invited = () => ({ title: t('已添加'), message: t('桌宠已邀请到桌面') });

function refused(error: unknown) {
  const message = String((typeof error === 'string' ? error : Object(error).message) ?? '').trim();
  // Some launchers take widgets only from the user's own hand.
  if (/requestpinappwidget|not support|launcher/i.test(message)) return byHand();
  return { title: t('添加失败'), message: message || t('请稍后再试') };
}
