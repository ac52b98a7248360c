import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AgentRecord } from '@/core/api/companions';
import type { OfficialRoleRecord } from '@/core/api/official-roles';
import { resolveWebMediaUri } from '@/core/companion-media';
import { ownText, t } from '@/core/texts';
import type { AudioPlayer } from '@/platform/audio-player';
import { figureOf } from '../house-figure';

export interface PlazaState {
  roles: OfficialRoleRecord[];
  loading: boolean;
  /** Pulled down by the user. */
  refreshing: boolean;
  failed: boolean;
  /** Whose story is open. */
  persona: OfficialRoleRecord | null;
  personaLoading: boolean;
  /** Characters by their key: whose voice is about to be heard, is heard, and who is being invited. */
  starting: string | null;
  playing: string | null;
  inviting: string | null;
  /** On the way home with the user. */
  leaving: OfficialRoleRecord | null;
}

/** All that the plaza touches; a test hands in small functions of its own. */
export interface Plaza {
  state: StoreApi<PlazaState>;
  server: Pick<typeof api, 'officialRoleList' | 'officialRoleDetail' | 'inviteOfficialRole'>;
  player: Pick<AudioPlayer, 'play' | 'stop'>;
  say(text: string): void;
  /** Calls `onYes` when the user agrees. */
  ask(title: string, message: string, yes: string, onYes: () => void): void;
  created(agent: AgentRecord): void;
  /** Nobody is there any more to hear a voice or read a message. */
  closed: boolean;
}

export const createPlazaState = () =>
  createStore<PlazaState>(() => ({
    roles: [],
    loading: true,
    refreshing: false,
    failed: false,
    persona: null,
    personaLoading: false,
    starting: null,
    playing: null,
    inviting: null,
    leaving: null,
  }));

export async function loadRoles({ state, server }: Plaza, pulled = false) {
  state.setState({ [pulled ? 'refreshing' : 'loading']: true, failed: false });
  try {
    state.setState({ roles: (await server.officialRoleList()) ?? [] });
  } catch {
    state.setState({ failed: true });
  } finally {
    state.setState({ loading: false, refreshing: false });
  }
}

/** The list knows enough to begin with; the rest comes while one reads. */
export async function openPersona({ state, server, say }: Plaza, role: OfficialRoleRecord) {
  const { templateKey } = role;
  const isOpen = () => state.getState().persona?.templateKey === templateKey;
  state.setState({ persona: role, personaLoading: true });
  try {
    const persona = await server.officialRoleDetail(templateKey);
    if (isOpen()) state.setState({ persona });
  } catch {
    if (isOpen()) say(ownText('角色设定加载失败，请稍后重试'));
  } finally {
    if (isOpen()) state.setState({ personaLoading: false });
  }
}

export const closePersona = ({ state }: Plaza) =>
  state.setState({ persona: null, personaLoading: false });

/** One voice at a time: a tap on the one that is heard stops it. */
export async function playPreview(plaza: Plaza, { templateKey, previewAudioUrl }: Previewed) {
  const { state, player, say } = plaza;
  const { starting, playing } = state.getState();
  if (starting) return;
  player.stop();
  state.setState({ playing: null });
  if (playing === templateKey) return;

  state.setState({ starting: templateKey });
  try {
    const url = resolveWebMediaUri(previewAudioUrl);
    if (!url) throw new Error('No address');
    await player.play({ url });
    if (plaza.closed) player.stop();
    else state.setState({ playing: templateKey });
  } catch {
    if (!plaza.closed) say(ownText('声音试听失败，请稍后重试'));
  } finally {
    state.setState({ starting: null });
  }
}

type Previewed = Pick<OfficialRoleRecord, 'templateKey' | 'previewAudioUrl'>;

export function askToInvite(plaza: Plaza, role: OfficialRoleRecord) {
  plaza.ask(
    ownText('邀请{{name}}到首页', { name: role.nickname }),
    ownText('邀请后会直接出现在首页，关系和 TA 眼中的我可以随时修改。'),
    ownText('确认邀请'),
    () => void invite(plaza, role),
  );
}

async function invite({ state, server, say, created }: Plaza, role: OfficialRoleRecord) {
  const { templateKey, nickname: name } = role;
  const { roles, inviting } = state.getState();
  const isThere = roles.find((other) => other.templateKey === templateKey)?.invited;
  if (inviting || role.invited || isThere) return;

  state.setState({ inviting: templateKey });
  try {
    const { soul, alreadyInvited } = await server.inviteOfficialRole(templateKey);
    created(soul);
    const invited = <Role extends OfficialRoleRecord | null>(other: Role): Role =>
      other?.templateKey === templateKey ? { ...other, invited: true } : other;
    state.setState(({ roles, persona }) => ({
      roles: roles.map(invited),
      persona: invited(persona),
    }));
    if (alreadyInvited) say(ownText('{{name}}已经在你的首页', { name }));
    else if (state.getState().persona || !figureOf(role))
      say(ownText('{{name}}已来到你的首页', { name }));
    else state.setState({ leaving: role }); // and everybody can see it
  } catch {
    say(ownText('邀请失败，请确认角色数量后重试'));
  } finally {
    state.setState({ inviting: null });
  }
}

/** "de_DE" and "de-AT" are German; what nobody knows is Chinese. */
export function officialRoleLanguageLabel(language?: string) {
  const [code] = (language ?? '').trim().toLowerCase().replace('_', '-').split('-');
  if (code === 'de') return t('德语');
  if (code === 'ru') return t('俄语');
  return code === 'en' ? t('英语') : t('汉语');
}
