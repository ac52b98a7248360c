/*
 * Checks how a companion is linked to WeChat through the connect and status routes, while
 * playWechat does what a phone would do. Each test starts at the same moment and gets users of its
 * own from somebody(), so expiry and waiting can be compared exactly.
 */
import type { WechatClawConnectResult, WechatClawStatus } from '@/core/api/wechat';
import { MINUTE, now, setClock } from './clock';
import { person } from './testing/person';
import { playWechat } from './wechat';

const monday = Date.parse('2026-03-02T02:00:00Z');
// Holds the system time still as well, so that time passes only where a test moves the clock.
jest.spyOn(Date, 'now').mockReturnValue(monday);
beforeEach(() => setClock(monday));

async function somebody() {
  const who = await person();
  const { data } = await who.asks<{ data: { id: number; nickname: string }[] }>(
    '/zorbel/soul/list',
  );
  const [soul] = data;
  // What a test passes in comes last and so replaces these defaults.
  const connect = (more: object = {}) =>
    who.asks<WechatClawConnectResult>('/zorbel/wechatClaw/connect', {
      soulId: soul!.id,
      grantAccess: true,
      ...more,
    });
  const status = () => who.asks<WechatClawStatus>('/zorbel/wechatClaw/status');
  return { ...who, soul: soul!, connect, status };
}

test('a scanned and confirmed code links a companion; later ones take its place at once', async () => {
  const { id, soul, asks, connect, status } = await somebody();
  const { action, binding } = await connect();
  expect(action).toBe('NEW_SESSION');
  // Opened at 02:00 and valid for five minutes.
  expect(binding).toMatchObject({ status: 'WAITING_SCAN', expiresAt: '2026-03-02T02:05:00.000Z' });
  expect(binding?.qrDataUrl).toMatch(/^data:image\/png;base64,/);

  playWechat(id, 'scan');
  expect((await status()).binding.latestSession?.status).toBe('SCANNED_WAITING_CONFIRM');
  playWechat(id, 'confirm');
  const persona = { name: soul.nickname, externalPersonaId: String(soul.id) };
  expect(await status()).toMatchObject({ binding: { isBound: true }, activePersona: persona });

  const other = await asks<{ id: number }>('/zorbel/soul/create', { nickname: 'Ada' });
  await connect({ soulId: other.id, grantAccess: false }); // only edited
  expect(await status()).toMatchObject({ activePersona: persona });
  // With a link in place and access granted, the companion is swapped without another code.
  expect((await connect({ soulId: other.id })).action).toBe('SYNCED');
  expect(await status()).toMatchObject({ activePersona: { name: 'Ada' } });

  // The old link must not pass for the new one's success.
  expect((await connect({ forceRebind: true })).action).toBe('NEW_SESSION');
  // The old companion is still stored; the open session alone makes this false.
  expect((await status()).binding.isBound).toBe(false);
});

test('whoever waits for a scan in vain is told why after a minute', async () => {
  const { connect, status } = await somebody();
  await connect();
  // Exactly one minute is enough, since waiting lasts only while the age is below it.
  setClock(now() + MINUTE);
  expect((await status()).binding.latestSession).toMatchObject({
    status: 'FAILED',
    reason: '这台服务器没有连接微信，扫码不会有反应。',
  });
});

test('nobody links the companion of somebody else', async () => {
  const [one, other] = [await somebody(), await somebody()];
  const { code } = await other.tries('/zorbel/wechatClaw/connect', {
    soulId: one.soul.id,
    grantAccess: true,
  });
  // The companion is looked up for the caller before anything else, so no code is made and no
  // session stored.
  expect(code).toBe(404);
});
