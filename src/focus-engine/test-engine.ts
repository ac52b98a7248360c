/*
 * Builds a complete engine for tests: a real session store and phone bridge on a simulated device,
 * with jest mocks for the server and the screen. What testEngine returns is both the engine that
 * is handed to the code and the test's handle on it. visited opens the focus screen, running goes
 * on from there through the preparation, and reopened starts a second engine on the same memory.
 * These helpers advance jest's fake timers, so a test must have switched them on. runningStage and
 * runningTask give ready-made data whose fields a test can override.
 */
import type {
  Completion,
  FocusDialogueTimelinePage,
  FocusTaskUpdateResult,
  NewTask,
  PokeReply,
  RebateModeAbandonResult,
  RestReport,
  RunningTask,
  TimelineRequest,
} from '@/core/api';
import * as storage from '@/core/storage';
import type { Sound, SoundEnd } from '@/platform/audio-player';
import { createFocusModeBridge } from '@/platform/focus-mode-bridge';
import { createSimulatedPhone } from '@/platform/simulated-phone/simulated-phone';
import { lonelyWorld } from '@/platform/simulated-phone/world';
import type { FocusEngine } from './engine';
import { prepareFocusSession } from './preparation';
import { createFocusSession, type FocusSession } from './session';
import type { ActiveTask, Stage } from './stage';
import { openVisit } from './visit';

/** The engine on a phone of its own and beside a friendly server; a test replaces what it likes. */
export function testEngine({
  platform = 'android' as 'android' | 'ios',
  memory = lonelyWorld().storage,
} = {}) {
  const device = createSimulatedPhone({ platform, storage: memory });
  let lineId = 100;
  // Ties the server mocks together: createTask sets it, updateTask clears it, and
  // getCurrentRunningTask answers with a task only in between.
  let isRunning = false;
  const engine = {
    session: createFocusSession(),
    // Reads the clock at each call, so it follows the fake time as a test advances it.
    now: () => Date.now(),
    platform: () => platform,
    server: {
      createTask: jest.fn(async (_: NewTask): Promise<{ id: number }> => {
        isRunning = true;
        return { id: 7 };
      }),
      updateTask: jest.fn(async (_: Completion): Promise<FocusTaskUpdateResult> => {
        isRunning = false;
        return { favorChange: 1, endorphinChange: 5, totalFavor: 1, lastChat: '' };
      }),
      getCurrentRunningTask: jest.fn(
        async (): Promise<RunningTask | null> => (isRunning ? runningTask() : null),
      ),
      updateTaskRestState: jest.fn(async (_: RestReport) => null),
      soulList: jest.fn(async () => ({ data: [], pageSize: 200, total: 0 })),
      poke: jest.fn(async ({ interactionType }): Promise<PokeReply> => {
        // Raised before use, so the first poke answers with id 101 and no two lines of one engine
        // share an id.
        lineId++;
        return { id: lineId, text: `Line ${interactionType}`, focusDialogueVisible: true };
      }),
      consumeFocusDialogueChatLog: jest.fn(async () => null),
      getTargetVideo: jest.fn(async () => ({ preview: '', video: '' })),
      abandonRebateMode: jest.fn(
        async (_: object): Promise<RebateModeAbandonResult> => ({
          allowed: true,
          free: false,
          endorphinCost: 20,
          message: { text: 'Here you go.' },
        }),
      ),
      getFocusDialogueTimeline: jest.fn(
        async (_: TimelineRequest): Promise<FocusDialogueTimelinePage> => ({
          items: [],
          hasMore: false,
          nextBeforeId: null,
          timelineVersion: '0',
        }),
      ),
    },
    storage,
    phone: {
      ...createFocusModeBridge(device),
      keepScreenOn: jest.fn(),
      hasLiveActivity: () => platform === 'ios',
    },
    push: {
      bindPushTokenWithRetry: async () => true,
      reportPushPresenceState: jest.fn(async () => true),
      setPushPresenceRestHoldActive: jest.fn(),
    },
    player: {
      play: jest.fn(async (_: Sound) => {}),
      stop: jest.fn(),
      onEnd: (_: (end: SoundEnd) => void) => () => {},
    },
    account: () => ({
      token: 'secret',
      userId: '10001',
      encouragementIntervalMinute: null as number | null,
    }),
    screen: {
      ask: jest.fn(async (): Promise<string | null> => null),
      toast: jest.fn(),
      notice: jest.fn(),
      showEndingTask: jest.fn(),
      navigate: jest.fn(() => true),
      replace: jest.fn(() => true),
      resetTo: jest.fn(() => true),
      goBack: jest.fn(() => true),
      // Stays at Home whatever navigate, replace or resetTo are told; a test that needs another
      // route replaces it.
      currentRoute: () => ({ key: 'home', name: 'Home' }),
    },
    track: jest.fn(),
  } satisfies FocusEngine;
  // The helpers pass `this` on, so a member that a test replaces on this object is the one the
  // code under test calls. Call them as methods: taken off the object they lose it.
  return {
    ...engine,
    /** The phone, in the person's hand. */
    device: device.hand,
    /** The screen is closed. */
    leaves: () => {},
    /** A person on the idle focus screen. */
    async visited(plan: Partial<FocusSession> = {}) {
      this.leaves = openVisit(this, {
        key: 'focus',
        params: { agent: { id: 5, nickname: 'Ada' } },
      });
      await jest.advanceTimersByTimeAsync(10);
      // Only after openVisit, which lays idleSession over a session that isn't working and could
      // wipe the plan.
      engine.session.setState({ target: 'Read', ...plan });
      return this;
    },
    /** The same person one second into a session. */
    async running(plan: Partial<FocusSession> = {}) {
      await this.visited(plan);
      prepareFocusSession(this);
      // The async variant lets promises settle between timers, which the way from the preparation
      // through createTask to a running stage needs.
      await jest.advanceTimersByTimeAsync(6000);
      return this;
    },
    /** The app is killed; another one starts on the same phone. */
    reopened() {
      const time = Date.now();
      jest.clearAllTimers(); // turns the clock back too
      jest.setSystemTime(time);
      // Platform and memory carry over, but the new server mock begins with no running task. A
      // test that restores one from the server has to replace getCurrentRunningTask.
      return testEngine({ platform, memory });
    },
  };
}

/** By this id the phone names the preparation that is under way. */
export function preparationId({ session }: TestEngine) {
  const { stage } = session.getState();
  return stage.is === 'preparing' ? stage.id : '';
}

/**
 * Counts down 25 minutes from the moment of the call; fields given in `task` win over these.
 */
export const runningStage = (task: Partial<ActiveTask> = {}): Stage => ({
  is: 'running',
  task: {
    id: 7,
    target: 'Read',
    targetId: null,
    durationSeconds: 1500,
    timerMode: 'down',
    startedAt: Date.now(),
    restedSeconds: 0,
    ...task,
  },
  greeted: true,
  waitsFor: null,
});

export type TestEngine = ReturnType<typeof testEngine>;

/**
 * With runningSeconds at 0, toRestoreTask falls back on createTime, so a test moves the start by
 * either field. The timerMode '1' reads as a count-down.
 */
export const runningTask = (fields: Partial<RunningTask> = {}): RunningTask => ({
  id: 7,
  isCurrentDeviceOwner: true,
  soulId: 5,
  soulNickname: 'Ada',
  soulAvatar: '',
  target: 'Read',
  targetId: null,
  duration: 30,
  timerMode: '1',
  createTime: new Date().toISOString(),
  runningSeconds: 0,
  totalFavor: 0,
  ...fields,
});
