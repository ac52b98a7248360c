import { createStore, type StoreApi } from 'zustand/vanilla';
import * as api from '@/core/api';
import { resolveSoulKey } from '@/core/companion-kinds';
import type { RootRoutes } from '@/core/routes';
import { buildHistoryResetSessionKey } from '@/core/storage';
import { t } from '@/core/texts';
import {
  dressKeptPhone,
  type FocusEngine,
  type FocusWhitelistGroup,
  finishTakeBack,
  focusEngine,
  getHandedOverAt,
  getRebateCreditSeconds,
  getRebateModeEnabled,
  getRebateModeGroupId,
  getRebateUnlockState,
  grantsFreeExit,
  handPhoneOver,
  keepPhone,
  type RebateUnlockState,
} from '@/focus-engine';
import { TAKE_BACK_PRICE } from '@/rules/handover';
import { loadWhitelistGroups } from '../groups';
import { missingPermissions } from './missing-permissions';

export type ModeState = 'idle' | 'locked' | 'unlock';

export interface RebateModeState {
  /** What is below has been read from the phone. */
  known: boolean;
  enabled: boolean;
  creditSeconds: number;
  groupId: string;
  groups: FocusWhitelistGroup[];
  unlock: RebateUnlockState | null;
  /** What the companion says; without it the screen says how things are. */
  line: string;
  price: number;
  /** The companion lets go of the phone for nothing. */
  isFree: boolean;
  /** The phone is at work; a second tap does nothing. */
  busy: boolean;
  /** On the way to the own phone: by talk or by price, and whether this is meant. */
  question: 'how' | 'sure' | null;
  takingBack: boolean;
}

/** The phone's bed, and all that it touches. */
export interface RebateMode {
  engine: FocusEngine;
  server: Pick<typeof api, 'getRebateModeSession' | 'recordRebateModeExitIntent'>;
  state: StoreApi<RebateModeState>;
  params: RootRoutes['RebateMode'];
  soulId: number;
  name: string;
}

export const createRebateMode = (
  params: RootRoutes['RebateMode'],
  engine = focusEngine,
  server: RebateMode['server'] = api,
): RebateMode => ({
  engine,
  server,
  params,
  soulId: Number(resolveSoulKey(params.agent)) || 0,
  name: params.agent.nickname?.trim() || t('角色'),
  state: createStore<RebateModeState>(() => ({
    known: false,
    enabled: false,
    creditSeconds: 0,
    groupId: '',
    groups: [],
    unlock: null,
    line: '',
    price: TAKE_BACK_PRICE,
    isFree: false,
    busy: false,
    question: null,
    takingBack: false,
  })),
});

export const modeOf = ({ enabled, unlock }: RebateModeState): ModeState => {
  if (!enabled) return 'idle';
  return unlock ? 'unlock' : 'locked';
};

/** Takes over what the phone knows. */
export async function readPhone({ state }: RebateMode) {
  const [enabled, creditSeconds, groupId, unlock, groups] = await Promise.all([
    getRebateModeEnabled(),
    getRebateCreditSeconds(),
    getRebateModeGroupId(),
    getRebateUnlockState(),
    loadWhitelistGroups(),
  ]);
  const here = { enabled, creditSeconds, groupId, groups, unlock: unlock.active ? unlock : null };
  state.setState({ known: true, ...here, ...(!enabled && { line: '', isFree: false }) });
}

/** Whenever somebody comes to the bed. `isOver` tells whether they have left, or come anew. */
export async function reloadRebateScreen(rebate: RebateMode, isOver: () => boolean) {
  const { engine, state } = rebate;
  void engine.phone.hideFocusMiniOverlay();
  await readPhone(rebate);
  if (isOver()) return;
  if (state.getState().enabled) {
    await dressPhone(rebate);
    if (!(await keepPhone(engine))) {
      void engine.screen.ask(t('锁定未生效'), t('请确认屏幕使用时间授权后重新交手机'));
    }
  }
  if (isOver()) return;
  await loadRebateModeSession(rebate, { resetHistory: await beginsAnew(rebate) });
}

/** Whether a price whose answer was lost has brought the phone home after all. */
export async function hasComeBack(rebate: RebateMode) {
  const isBack = await finishTakeBack(rebate.engine);
  if (isBack) await readPhone(rebate);
  return isBack;
}

/** Each visit to the focus screen begins a new talk about the phone. */
async function beginsAnew({ engine, soulId, params }: RebateMode) {
  const { storage, account } = engine;
  const key = buildHistoryResetSessionKey(account().userId, soulId);
  if (!key || !params.focusRouteKey) return false;
  if ((await storage.getString(key)) === params.focusRouteKey) return false;
  await storage.setString(key, params.focusRouteKey);
  return true;
}

type News = Partial<
  Pick<
    api.RebateModeSessionRequest,
    'unlockPurpose' | 'unlockDurationSeconds' | 'relockReason' | 'resetHistory'
  >
>;

/** Tells the companion how things are with the phone, and shows what it says to that. */
export async function loadRebateModeSession(rebate: RebateMode, news: News = {}) {
  const { engine, server, state, soulId, params } = rebate;
  if (!soulId) return;
  const modeState = modeOf(state.getState());
  const isOld = () => modeOf(state.getState()) !== modeState;
  try {
    if (await hasComeBack(rebate)) return;
    const answer = await server.getRebateModeSession({
      userId: engine.account().userId || undefined,
      soulId,
      handedOverAt: await getHandedOverAt(),
      modeState,
      focusTarget: params.target.trim() || undefined,
      focusDialogueVisible: true,
      ...news,
      resetHistory: news.resetHistory || undefined,
    });
    if (isOld()) return;
    const said = answer?.messages?.findLast(({ role }) => role === 'assistant')?.text;
    const line = answer?.stateMessageText?.trim() || said?.trim() || answer?.message?.text?.trim();
    const price = answer?.endorphinCost;
    state.setState({
      line: line ?? '',
      isFree: grantsFreeExit(answer),
      ...(Number.isFinite(price) && price > 0 && { price }),
    });
    if (line && modeState !== 'idle') await dressPhone(rebate, line);
  } catch {
    if (!isOld()) sayWithoutServer(rebate);
  }
}

const sayWithoutServer = ({ state }: RebateMode) =>
  state.setState(({ enabled }) => ({
    line: enabled ? t('我正在接管手机，先守住现在的节奏。') : '',
  }));

/** What stands over the apps that are kept closed. */
export const dressPhone = async ({ engine, params }: RebateMode, line = '') =>
  engine.platform() === 'android' &&
  dressKeptPhone(engine, params.agent, {
    title: params.agent.nickname?.trim() || t('受限'),
    message: line || t('交手机已开启，先把手机交给角色保管'),
  });

export async function whileBusy({ state }: RebateMode, work: () => Promise<unknown>) {
  if (state.getState().busy) return;
  state.setState({ busy: true });
  try {
    await work();
  } finally {
    state.setState({ busy: false });
  }
}

/** Whether Android lets us close its apps. Elsewhere no phone can be handed over. */
async function ensureRebatePermission({ engine }: RebateMode) {
  const { platform, phone, screen } = engine;
  if (platform() !== 'android') return false;
  const status = await phone.getFocusAuthorizationStatus();
  if (status.granted) return true;
  await screen.ask(t('需要授权'), missingPermissions(status));
  screen.navigate('FocusPermissionGuide');
  return false;
}

export const handOver = (rebate: RebateMode) =>
  whileBusy(rebate, async () => {
    const { engine, state, soulId, params } = rebate;
    const { screen, track } = engine;
    if (!soulId) return screen.ask(t('缺少角色'), t('请先从专注页选择角色'));
    if (!(await ensureRebatePermission(rebate))) return;
    await dressPhone(rebate);
    if (!(await handPhoneOver(engine, state.getState().groupId))) {
      return screen.ask(t('开启失败'), t('请确认屏幕使用时间授权后重试'));
    }
    await readPhone(rebate);
    const { creditSeconds } = state.getState();
    const { targetId } = params;
    track('phone_handoff_view', { agentId: soulId, targetId, enabled: true, creditSeconds });
    void loadRebateModeSession(rebate);
  });
