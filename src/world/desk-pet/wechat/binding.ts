import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api/wechat';
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import { idOf, type PetAgent } from '../payload';

export interface BindingState {
  connecting: boolean;
  /** Somebody asked how it stands, and waits for the answer. */
  querying: boolean;
  result: api.WechatClawConnectResult | null;
  status: api.WechatClawStatus | null;
  syncedShown: boolean;
  pageShown: boolean;
}

/** All that a binding touches; a test hands in small functions of its own. */
export interface Binding {
  state: StoreApi<BindingState>;
  server: Pick<typeof api, 'connectWechatClaw' | 'getWechatClawStatus'>;
  alert(title: string, message?: string): void;
  /** Answers to an earlier attempt no longer count. */
  attempt: number;
  isTold: boolean;
  stopPolling(): void;
}

const POLL_MS = 3000;

export const createBinding = (given: Pick<Binding, 'server' | 'alert'>): Binding => ({
  ...given,
  state: createStore<BindingState>(() => ({
    connecting: false,
    querying: false,
    result: null,
    status: null,
    syncedShown: false,
    pageShown: false,
  })),
  attempt: 0,
  isTold: false,
  stopPolling: () => {},
});

/** Links a companion with somebody's WeChat, or brings the link up to date. */
export async function connect(binding: Binding, agent: PetAgent | undefined, forceRebind = false) {
  const { state, server, alert } = binding;
  if (!agent) return alert(t('请先选择一个角色'));
  const soulId = idOf(agent);
  if (!soulId) return alert(t('角色信息异常'));
  if (state.getState().connecting) return;

  binding.stopPolling();
  binding.attempt += 1;
  binding.isTold = false;
  const { attempt } = binding;
  const isOver = () => attempt !== binding.attempt;
  state.setState({ connecting: true });
  try {
    const result = await server.connectWechatClaw({ soulId, grantAccess: true, forceRebind });
    if (isOver()) return;
    state.setState({ result, status: result?.integrationStatus ?? null });
    if (result?.action?.trim() === 'SYNCED') return state.setState({ syncedShown: true });
    const { qrDataUrl, qrPayload } = result?.binding ?? {};
    if (!qrDataUrl && !qrPayload) throw new Error(t('二维码生成失败'));
    state.setState({ syncedShown: false, pageShown: true });
    startPolling(binding);
  } catch (error) {
    if (!isOver()) alert(t('添加失败'), reasonOf(error));
  } finally {
    state.setState({ connecting: false });
  }
}

function startPolling(binding: Binding) {
  const timer = setInterval(query, POLL_MS, binding);
  binding.stopPolling = () => clearInterval(timer);
  query(binding);
}

/** Silent while nobody waits for the answer. */
export async function query(binding: Binding, { silent = true } = {}) {
  const { state, server, alert, attempt } = binding;
  const isOver = () => attempt !== binding.attempt || !state.getState().pageShown;
  if (!silent) state.setState({ querying: true });
  try {
    const status = await server.getWechatClawStatus();
    if (isOver()) return;
    state.setState({ status });
    if (status?.binding?.isBound !== true) return;
    binding.stopPolling();
    if (binding.isTold) return;
    binding.isTold = true;
    state.setState({ pageShown: false });
    alert(t('已绑定'), t('微信绑定成功，现在去微信里和角色聊天即可'));
  } catch (error) {
    if (!silent && !isOver()) alert(t('查询失败'), reasonOf(error));
  } finally {
    if (!silent) state.setState({ querying: false });
  }
}

/** How it goes, for those who are linked already: nothing is waited for. */
export const showGuide = ({ state }: Binding) =>
  state.setState({ syncedShown: false, pageShown: true });

export function closePage(binding: Binding) {
  binding.stopPolling();
  binding.state.setState({ pageShown: false });
}

/** The screen is gone; whatever still comes says nothing. */
export function leave(binding: Binding) {
  binding.stopPolling();
  binding.attempt += 1;
}

/** The code to scan: the new one, else the last that the server knows. */
export const shownSession = ({ result, status }: BindingState) =>
  result?.binding ?? status?.binding?.latestSession;
