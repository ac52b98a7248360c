/*
 * Tests the binding's flow and its wording, with a mocked server and fake timers. A connect answer
 * either opens the page and starts polling, reports a finished sync, or fails; later status
 * answers decide when polling ends and whether anybody is told. Several tests end by counting
 * timers, since an interval left running would go on asking the server.
 */
import type { WechatClawConnectResult, WechatClawStatus } from '@/core/api/wechat';
import { changeLanguage, getFixedT } from '@/core/texts';
import type { PetAgent } from '../payload';
import { closePage, connect, createBinding, query } from './binding';
import { formatWechatExpiresAt, guideLine, resolveWechatHint } from './words';

const zorbel = { id: 1, modelId: 1 } as PetAgent;
const waiting = { binding: { isBound: false } } as WechatClawStatus;
const bound = { binding: { isBound: true } } as WechatClawStatus;
/**
 * A payload without a picture is enough for the page to open.
 */
const newCode = { action: 'NEW_SESSION', binding: { qrPayload: 'scan me' } };

function testBinding(answer: object) {
  const server = {
    connectWechatClaw: jest.fn(async () => answer as WechatClawConnectResult),
    getWechatClawStatus: jest.fn(async () => waiting),
  };
  // Object.assign keeps the binding itself instead of copying it, and only gives its server the
  // type of the mocks.
  return Object.assign(createBinding({ server, alert: jest.fn() }), { server });
}

beforeEach(() => jest.useFakeTimers());

test('the code is shown until it was scanned, and the success is told once', async () => {
  const binding = testBinding(newCode);
  await connect(binding, zorbel);
  expect(binding.state.getState()).toMatchObject({ pageShown: true, connecting: false });

  // The first poll already ran inside connect(), so this failure meets the one at 3000 ms. It
  // stays silent and the interval goes on: polls at 0, 3000 and 6000 ms make the 3 calls.
  binding.server.getWechatClawStatus.mockRejectedValueOnce(new Error('busy'));
  await jest.advanceTimersByTimeAsync(6000);
  expect(binding.alert).not.toHaveBeenCalled();
  expect(binding.server.getWechatClawStatus).toHaveBeenCalledTimes(3);

  binding.server.getWechatClawStatus.mockResolvedValue(bound);
  // Both queries are sent while the page is shown. The first answer hides the page and tells the
  // success; the second finds the page hidden and stops, yet still resets querying.
  await Promise.all([query(binding), query(binding, { silent: false })]);
  expect(binding.alert).toHaveBeenCalledTimes(1);
  expect(binding.alert).toHaveBeenCalledWith('Linked', expect.any(String));
  expect(binding.state.getState()).toMatchObject({ pageShown: false, querying: false });
  expect(jest.getTimerCount()).toBe(0);
});

test('whoever has closed the page hears nothing of a scan that comes later', async () => {
  const binding = testBinding(newCode);
  await connect(binding, zorbel);
  binding.server.getWechatClawStatus.mockResolvedValue(bound);
  // Sent while the page was open and answered after it closed. The attempt number is unchanged
  // here, so it is pageShown that silences the answer.
  const late = query(binding);
  closePage(binding);
  await late;
  // Long enough for three more polls, had the timer survived.
  await jest.advanceTimersByTimeAsync(9000);
  expect(binding.alert).not.toHaveBeenCalled();
});

// Each row gives a name, the connect answer, whether the synced dialog shows, and the number of
// alerts. The action is trimmed before it is compared, and an empty binding has neither picture
// nor payload, so connect() throws into its own catch and alerts once. Neither row reaches the
// polling.
test.each([
  ['a linked companion is brought up to date', { action: ' SYNCED ' }, true, 0],
  ['a code that cannot be shown is a failure', { action: 'NEW_SESSION', binding: {} }, false, 1],
])('%s', async (_, answer, syncedShown, alerts) => {
  const binding = testBinding(answer);
  await connect(binding, zorbel);
  expect(binding.state.getState()).toMatchObject({ syncedShown, pageShown: false });
  expect(binding.alert).toHaveBeenCalledTimes(alerts);
  expect(jest.getTimerCount()).toBe(0);
});

test('times, hints and the guide read well', async () => {
  await changeLanguage('zh-CN');
  const t = getFixedT('zh-CN');
  expect(formatWechatExpiresAt('2026-03-02T10:05:00')).toBe('03/02 10:05');
  // Text that is no time comes back trimmed instead of being dropped.
  expect(formatWechatExpiresAt(' soon ')).toBe('soon');
  expect(guideLine(t)).toBe('添加后可在微信内修改头像与昵称，流程如下：');
  // The spaces around the name must not reach the hint.
  const activePersona = { name: ' Ada ', externalPersonaId: '1' };
  expect(resolveWechatHint(t, { ...bound, activePersona })).toBe('微信已绑定，当前角色：Ada');
  expect(resolveWechatHint(t, null)).toBe('同步后可在微信里继续和 TA 对话');
});
