import type { AgentRecord, PlanLog, PokeReply } from '@/core/api';
import type { Page } from '@/core/api/wire';
import type { HomelandAction, HomelandFocusStatus } from '../homeland-data';
import { createHomeState, type Home } from './home';
import { createPokeLines } from './poke-line';

export const agent = (id: number, more: Partial<AgentRecord> = {}) =>
  ({ id, modelId: id, nickname: `Companion ${id}`, ...more }) as AgentRecord;

/** The tab of somebody who is signed in, beside a friendly server; a test replaces what it likes. */
export function testHome() {
  let line = 0;
  const account = { token: 'secret' as string | null, userId: '10001' as string | null };
  const home = {
    state: createHomeState(),
    lines: createPokeLines(),
    // A copy, so an account taken before signIn still shows the old user afterwards.
    account: () => ({ ...account }),
    server: {
      soulList: jest.fn(
        async (): Promise<Page<AgentRecord>> => ({
          data: [agent(1), agent(2)],
          pageSize: 20,
          total: 2,
        }),
      ),
      planList: jest.fn(async (): Promise<PlanLog[]> => []),
      poke: jest.fn(async (): Promise<PokeReply> => {
        line += 1;
        return {
          id: line,
          text: `Line ${line}`,
          audio: `sound ${line}`,
          focusDialogueVisible: true,
        };
      }),
    },
    homeland: {
      refreshHomelandFocusStatus: jest.fn(
        async (): Promise<HomelandFocusStatus> => ({
          streakDays: 0,
        }),
      ),
      refreshHomelandAction: jest.fn(
        async (): Promise<HomelandAction> => ({
          ownAgents: [agent(2)],
          lastFocusedOwnAgent: agent(2),
        }),
      ),
    },
    player: { play: jest.fn(async () => {}), stop: jest.fn(), onEnd: () => () => {} },
    widget: { isAvailable: () => true, addWidget: jest.fn(async () => {}) },
    push: {
      getPushAuthorizationStatus: jest.fn(async () => 0),
      requestPushAuthorization: jest.fn(async () => true as boolean),
      openAppNotificationSettings: jest.fn(async () => true),
    },
    navigate: jest.fn(() => true),
    alert: jest.fn(),
    track: jest.fn(),
  } satisfies Home;
  // Any new token comes with another user id than the first one, 10001; signIn(null) makes both
  // null.
  const signIn = (token: string | null) =>
    Object.assign(account, { token, userId: token && '10002' });
  // The spread copies references, so the mocks and the store are the very ones the code under test
  // uses.
  return { ...home, signIn };
}
