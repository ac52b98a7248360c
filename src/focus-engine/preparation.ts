/*
 * Leads from a tap to the start of a session. The checks run one after another, and each can stop
 * the way; then prepareFocusSession enters the stage "preparing" with a deadline five seconds
 * ahead, which the phone's own timer gets as well. Ticks work out the countdown from that deadline
 * and, at zero, hand over to startFocusSession. The preparation's id links the stage, the phone's
 * timer and the mark on the phone, so that what belongs to an earlier preparation can be told
 * apart. Cancelling goes back to idle first and then withdraws what the phone was given.
 */
import type { FocusKickstartStartRequest } from '@/core/events';
import { STORAGE_KEYS } from '@/core/storage';
import { t } from '@/core/texts';
import { within } from '@/core/waiting';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { consumePendingNativeTimerEvents } from './native-events';
import { nativeTimerPayload } from './phone-timer';
import { holdPresence, tellPresence } from './presence';
import { endPhonePreparation } from './release-phone';
import { checkRunningTaskBeforeStart } from './running-task';
import type { StartLine } from './session';
import { markPhoneAtWork, unmarkPhoneAtWork } from './snapshot';
import { enter, idle, whileChecking } from './stage';
import { startFocusSession } from './start';
import { toId } from './task-record';
import { lineAsText, normalizeConversationMessages } from './texts';

/**
 * Serves twice: as the length of a preparation, and as the most that a tick lets remain of it. The
 * first countdown is this divided by 1000, so it should stay a multiple of 1000.
 */
const PREPARE_MS = 5000;

/** A start tap: every check may say no. */
export async function beginFromTap(engine: FocusEngine) {
  const { session, account, screen } = engine;
  if (!account().token) return void screen.navigate('Auth');
  await whileChecking(engine.session, async (isOver) => {
    if (await checkRunningTaskBeforeStart(engine)) return;
    if (!(await confirmOverlayPermission(engine))) return;
    // Mode 0 restricts nothing and needs no permission. This check comes last because on Android
    // it may lead away to the guide.
    if (session.getState().focusMode > 0 && !(await ensureFocusAuthorization(engine))) return;
    // The person may have left meanwhile, or be looking at another screen.
    if (!isOver() && session.getState().screenFocused) prepareFocusSession(engine);
  });
}

async function confirmOverlayPermission({ platform, phone, screen }: FocusEngine) {
  if (platform() !== 'android' || !phone.hasFocusModule()) return true;
  if (await phone.hasFocusOverlayPermission()) return true;
  const enable = t('开启');
  const answer = await screen.ask(t('浮窗权限提醒'), t('为了您的体验，强烈建议开启浮窗权限。'), [
    { text: t('取消'), style: 'cancel' },
    { text: enable },
  ]);
  // The overlay is recommended, not required: any answer but the enabling one lets the start go on
  // without it.
  if (answer !== enable) return true;
  if (!(await phone.openFocusOverlaySettings())) {
    screen.toast(t('无法打开系统设置，请手动前往授权'));
  }
  // Whoever chose to enable it is on the way to the settings, so this start ends here and a new
  // tap is needed.
  return false;
}

/**
 * Engines with a permission request under way. A second tap meanwhile gets a toast instead of a
 * second request.
 */
const asking = new WeakSet<FocusEngine>();

/** Whether the phone lets us restrict its apps. Android's guide leads back here by itself. */
export async function ensureFocusAuthorization(engine: FocusEngine) {
  const { platform, phone, screen, storage } = engine;
  if (asking.has(engine)) {
    screen.toast(t('系统权限弹窗加载中，请稍候'));
    return false;
  }
  asking.add(engine);
  try {
    if (platform() === 'ios') {
      if (await phone.requestFocusAuthorization()) return true;
      void screen.ask(t('需要授权'), t('请在系统的“屏幕使用时间”中允许Velmora管理专注模式'));
      return false;
    }
    const { granted } = await phone.getFocusAuthorizationStatus();
    // Once permission is there, null replaces a way back that an earlier refusal had saved.
    const way = granted ? null : wayBack(engine);
    // A full storage spoils the way back, and no more.
    await Promise.allSettled([
      storage.setJson(STORAGE_KEYS.focusPermissionGuideReturnPayload, way),
      storage.setString(STORAGE_KEYS.focusModeSheetReopenPending, ''),
      ...(granted
        ? []
        : [
            storage.setString(STORAGE_KEYS.focusPermissionGuideAutoStarted, ''),
            storage.setString(STORAGE_KEYS.focusPermissionGuidePending, '1'),
          ]),
    ]);
    if (granted) return true;
    screen.navigate('FocusPermissionGuide');
    return false;
  } finally {
    // Runs after a failing phone call too; otherwise each later tap would get nothing but the
    // toast.
    asking.delete(engine);
  }
}

/** Where the permission guide brings the person back to. */
function wayBack({ session }: FocusEngine) {
  const { agent, opening, messages } = session.getState();
  const { id, modelId, nickname = '', avatar } = agent ?? {};
  const lines = normalizeConversationMessages(messages.map((line) => lineAsText(line).trim()));
  // The first message stands in only when no line of the talk is left after normalizing.
  if (lines.length === 0 && opening.firstMessage) lines.push(opening.firstMessage);
  return {
    source: 'MakeProgress',
    agent: { id, modelId, nickname, avatar: avatar ?? '' },
    ...opening,
    ...(lines.length > 0 && { restoredMessages: lines }),
  };
}

export function prepareFocusSession(engine: FocusEngine, startLine: StartLine | null = null) {
  const { session, phone, now } = engine;
  const { stage, target } = session.getState();
  // Only an idle session can be prepared, so a second call during a preparation changes nothing.
  if (stage.is !== 'idle') return;
  if (!target) return session.setState({ targetSheetVisible: true });

  const untilMs = now() + PREPARE_MS;
  // Goes to the phone too, whose kept event names it again; endPhonePreparation compares the two.
  const id = `${now()}_${Math.floor(Math.random() * 1_000_000)}`;
  enter(session, { is: 'preparing', id, untilMs, countdown: PREPARE_MS / 1000, startLine });
  void markPhoneAtWork(engine, id);
  void phone.startPrepareForegroundTimer(id, untilMs, nativeTimerPayload(engine));
  holdPresence(engine);
}

/** The kickstart has brought the person to begin; nothing stands between now. */
export function prepareFromKickstart(engine: FocusEngine, request: FocusKickstartStartRequest) {
  const { target, targetId } = engine.session.getState();
  const wanted = toId(request.targetId);
  // The texts must agree in any case. The ids decide only when both sides have one: a request with
  // an id still fits a session that has none.
  const isOurs =
    request.target.trim() === target.trim() && (!wanted || !targetId || wanted === targetId);
  // Two empty targets would count as equal, hence the extra check.
  if (target.trim() && isOurs) prepareFocusSession(engine, request.startPoke);
}

export function tickPreparation(engine: FocusEngine) {
  const { session, now } = engine;
  const { stage } = session.getState();
  if (stage.is !== 'preparing') return;
  // A clock that was set back must not hold the person here.
  const untilMs = Math.min(stage.untilMs, now() + PREPARE_MS);
  // Rounded up, so 4200 ms left shows 5, and 0 appears only when the deadline is reached.
  const countdown = Math.max(0, Math.ceil((untilMs - now()) / 1000));
  if (countdown === 0) {
    void endPreparation(engine, stage.id, now() - untilMs);
  } else if (countdown !== stage.countdown || untilMs !== stage.untilMs) {
    // The shortened deadline is stored as well. If it were not, after a clock set back each tick
    // would again find five seconds left, and the countdown would never fall.
    session.setState({ stage: { ...stage, countdown, untilMs } });
  }
}

const SLEPT_MS = 1500;
const PHONE_MS = 2000;
/**
 * The preparation for which the phone has been asked already. Ticks go on during the wait and
 * arrive here again; they return, and the first call alone goes on to the start.
 */
const askedPhone = new WeakMap<FocusEngine, string>();

/** While an app sleeps, its phone begins the session, and may end it: that comes before a start. */
async function endPreparation(engine: FocusEngine, id: string, lateMs: number) {
  if (lateMs > SLEPT_MS && engine.platform() === 'android') {
    if (askedPhone.get(engine) === id) return;
    askedPhone.set(engine, id);
    await within(PHONE_MS, consumePendingNativeTimerEvents(engine));
    // Read anew, because the phone's events may have begun the session during the wait, and a
    // start now would be a second one.
    const { stage } = engine.session.getState();
    if (stage.is !== 'preparing' || stage.id !== id) return;
  }
  await startFocusSession(engine);
}

export const startPreparationTicks = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ stage }) => stage.is === 'preparing',
    (preparing) => {
      // The followed value is a plain boolean, which a changing countdown leaves as it is.
      if (!preparing) return;
      tickPreparation(engine);
      const timer = setInterval(() => tickPreparation(engine), 250);
      return () => clearInterval(timer);
    },
  );

/** Before the start only: what is starting can no longer be called back. */
export function cancelFocusPreparation(engine: FocusEngine) {
  const { session } = engine;
  const { stage } = session.getState();
  if (stage.is !== 'preparing') return;
  enter(session, idle);
  // No task of the session's own is named here, so one that the phone has already begun for this
  // preparation is closed as failed.
  void endPhonePreparation(engine, stage.id);
  void unmarkPhoneAtWork(engine, stage.id);
  tellPresence(engine);
}
