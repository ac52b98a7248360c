import type { Completion, NewTask, PokeReply, RestReport, TimelineRequest } from '@/core/api';
import { ApiError } from '@/core/request';
import type { FocusResultParams, MakeProgressParams } from '@/core/routes';
import * as storage from '@/core/storage';
import { pause } from '@/core/waiting';
import { createFocusModeBridge } from '@/platform/focus-mode-bridge';
import { createSimulatedPhone } from '@/platform/simulated-phone/simulated-phone';
import type { Choice, FocusEngine } from '../engine';
import { markTaskRecentlyFinished } from '../finished-tasks';
import { checkRunningTask } from '../running-check';
import { createFocusSession } from '../session';
import { openVisit, setScreenFocused } from '../visit';
import { appState } from './app-state';
import type { Chance } from './chance';
import type { Network } from './network';

export interface Account {
  token: string;
  userId: string;
  soulId: number;
}

interface Place {
  name: 'Main' | 'MakeProgress' | 'FocusResult' | 'StoryLearning' | 'RebateMode';
  key: string;
  close(): void;
}

const never = new Promise<never>(() => {});

/** A phone with the app on it. The phone outlives the app, and the app's storage too. */
export function createDevice(
  chance: Chance,
  network: Network,
  { token, userId, soulId }: Account,
  platform: 'android' | 'ios',
  /** Somebody answered that the running session is to end. */
  endedByPerson: () => void,
) {
  const id = 'phone-1';
  /** Every result that was shown, and every line with the session that it was said for. */
  const results: FocusResultParams[] = [];
  const lines = new Map<string, { type: number; taskId?: number }>();
  let app: ReturnType<typeof startApp> | null = null;

  const phone = createSimulatedPhone({
    platform,
    deviceId: () => id,
    async request(url, init) {
      try {
        const path = url.replace(/^\w+:\/\/[^/]*/, '');
        const data = await network.request(path, JSON.parse(init?.body ?? '{}'), id, 8000);
        return { ok: true, json: async () => ({ code: 200, data }) };
      } catch (error) {
        if (!(error instanceof ApiError)) throw error;
        return { ok: error.code < 500, json: async () => ({ code: error.code }) };
      }
    },
    app: {
      moveTo: appState.moveTo,
      close() {
        app?.die();
        app = null;
      },
      open() {
        appState.moveTo('active');
        app ??= startApp();
      },
      restart() {},
    },
  });

  function startApp() {
    let isDead = false;
    let openDialogs = 0;
    let keys = 0;
    const main: Place = { name: 'Main', key: 'main', close() {} };
    let stack: Place[] = [main];

    /** What a dead app began is never answered. */
    const whileAlive = <Port extends object>(port: Port): Port =>
      new Proxy(port, {
        get(target, name) {
          const member = Reflect.get(target, name);
          if (typeof member !== 'function') return member;
          return (...args: unknown[]) => {
            if (isDead) return never;
            const answer = member.apply(target, args);
            return answer instanceof Promise
              ? answer.then((value) => (isDead ? never : value))
              : answer;
          };
        },
      });

    const ask = <T>(path: string, body?: object, timeoutMs?: number) =>
      network.request<T>(path, body, id, timeoutMs);

    const engine: FocusEngine = {
      session: createFocusSession(),
      now: () => Date.now(),
      platform: () => platform,
      server: whileAlive({
        createTask: (body: NewTask) => ask<{ id: number }>('/zorbel/task/create', body),
        updateTask: (body: Completion) => ask<never>('/zorbel/task/update', body),
        getCurrentRunningTask: () => ask<never>('/zorbel/task/currentRunning'),
        updateTaskRestState: (body: RestReport) => ask<null>('/zorbel/task/restState', body),
        soulList: async () => ({ data: [], pageSize: 200, total: 0 }),
        async poke({ interactionType, taskId }): Promise<PokeReply> {
          await pause(chance.below(network.weather === 'slow' ? 8000 : 200));
          if (network.weather === 'offline') throw new TypeError('Network request failed');
          const lineId = lines.size + 1;
          lines.set(String(lineId), { type: interactionType, taskId });
          return {
            id: lineId,
            text: `${interactionType}`,
            audio: 'voice',
            focusDialogueVisible: true,
          };
        },
        consumeFocusDialogueChatLog: async () => null,
        getTargetVideo: async () => ({ preview: '', video: '' }),
        abandonRebateMode: (body: object) => ask<never>('/zorbel/rebateMode/abandon', body),
        getFocusDialogueTimeline: ({ soulId }: TimelineRequest) =>
          ask<never>(`/zorbel/poke/focus-dialogue/timeline?soulId=${soulId}&limit=1`),
      }),
      storage: whileAlive({ ...storage }),
      phone: whileAlive({
        ...createFocusModeBridge(phone),
        keepScreenOn() {},
        hasLiveActivity: () => platform === 'ios',
      }),
      push: {
        bindPushTokenWithRetry: async () => true,
        reportPushPresenceState: async () => true,
        setPushPresenceRestHoldActive() {},
      },
      player: createVoice(),
      account: () => ({ token, userId, encouragementIntervalMinute: 1 }),
      screen: {
        async ask(_title: string, _message?: string, buttons: Choice[] = []) {
          openDialogs++;
          await pause(200 + chance.below(3000));
          openDialogs--;
          if (isDead) return never;
          const choice = chance.oneOf(buttons);
          if (choice?.style === 'destructive') endedByPerson();
          return choice?.text ?? null;
        },
        toast() {},
        notice() {},
        // It lies over the whole app, and nobody can tap through it.
        showEndingTask(ending: boolean) {
          openDialogs += ending ? 1 : -1;
        },
        navigate: (name: string, params?: object) => show(name, params),
        replace(name: string, params?: object) {
          stack.pop()?.close();
          return show(name, params);
        },
        goBack: () => back(),
        resetTo() {
          while (stack.length > 1) back();
          return true;
        },
        currentRoute: () => stack.at(-1)!,
      } as unknown as FocusEngine['screen'],
      track() {},
    };

    function createVoice(): FocusEngine['player'] {
      const listeners = new Set<(end: 'finished') => void>();
      let playing = 0;
      const end = (sound: number) => {
        if (sound === playing && !isDead) for (const run of listeners) run('finished');
      };
      return {
        async play() {
          playing++;
          setTimeout(end, 500 + chance.below(3000), playing);
        },
        stop() {
          // Some players tell of an end when they are stopped.
          if (chance.happens(0.5)) end(playing);
          playing++;
        },
        onEnd(run) {
          listeners.add(run);
          return () => listeners.delete(run);
        },
      };
    }

    const focusPlace = () => stack.find(({ name }) => name === 'MakeProgress');

    function show(name: string, params: object = {}) {
      if (isDead) return false;
      const key = `${name}-${++keys}`;
      if (focusPlace()) setScreenFocused(engine, false);
      if (name === 'MakeProgress') {
        const close = openVisit(engine, { key, params: params as MakeProgressParams });
        setScreenFocused(engine, true);
        stack.push({ name, key, close });
        return true;
      }
      if (name === 'FocusResult') showResult(params as FocusResultParams);
      stack.push({ name: name as Place['name'], key, close() {} });
      return true;
    }

    /** The result's screen tells the server once more, in fewer words. */
    function showResult(result: FocusResultParams) {
      results.push(result);
      void markTaskRecentlyFinished(engine, result.taskId);
      if (!result.success) return;
      if (result.timerMode === 'down') void engine.phone.stopFocusLiveActivity();
      const body = { id: Number(result.taskId), result: 0 as const, lastChat: '0' };
      engine.server.updateTask(body).catch(() => {});
    }

    function back() {
      if (stack.length === 1) return false;
      stack.pop()!.close();
      if (stack.at(-1)!.name === 'MakeProgress') setScreenFocused(engine, true);
      return true;
    }

    const check = () => !isDead && void checkRunningTask(engine);
    setTimeout(check, 300);

    return {
      engine,
      show,
      back,
      check,
      route: () => stack.at(-1)!.name,
      openDialogs: () => openDialogs,
      /** Something covers the screen until the work is done. */
      async whileBusy(work: Promise<unknown>) {
        openDialogs++;
        await work;
        openDialogs--;
      },
      die() {
        isDead = true;
        for (const place of stack) place.close();
        stack = [main];
      },
    };
  }

  return {
    phone,
    results,
    lines,
    soulId,
    app: () => app,
    /** Back in front, however it was left. */
    returns() {
      phone.hand.open();
      app?.check();
    },
  };
}

export type Device = ReturnType<typeof createDevice>;
