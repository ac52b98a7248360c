/*
 * The ways into an account: a code by phone or e-mail, a provider on the phone, or a session that
 * is already there. Newcomers agree to the privacy notice and then tap 计划, which asks for an
 * account, so standing on that tab proves that somebody is signed in. Codes are read from what the
 * test server prints, and the simulated phone decides whether a provider succeeds, cancels or is
 * missing.
 */
import { expect, journey } from './journey';
import type { Person } from './person';

/** Agrees, and asks for a tab that belongs to somebody. */
async function wantsIn(person: Person, path?: string) {
  await person.opens(path);
  await person.taps('同意');
  await person.taps('计划');
}

journey('a new person gets in by phone number', async ({ person, server }) => {
  await person.opens();
  // Without the carrier's sign-in the phone button leads to the form for number and code; where
  // the carrier succeeds, the same button signs in directly.
  await person.phone.setSignIn('carrier', 'missing');
  await person.taps('同意');
  await person.taps('计划');
  await person.taps('手机号登录/注册');
  await person.taps('确认');

  await person.types('手机号', '13812345678');
  await person.taps('继续');
  await person.sees('验证码已发送至 +86 138 1234 5678。');
  await person.types('验证码', await server.codeFor('13812345678'));
  await person.isOn('计划');

  const { user, soul } = await person.server.dump();
  expect(user).toHaveLength(1);
  // The match covers the length of the list too: a new user has exactly one companion, made from
  // the default template.
  expect(soul?.filter(({ user_id }) => user_id === user?.[0]?.id)).toMatchObject([
    { template_key: 'default_companion' },
  ]);
});

journey('a new person gets in by e-mail, after a typing error', async ({ person, server }) => {
  await wantsIn(person);
  await person.taps('邮箱登录/注册');
  await person.taps('确认');
  await person.types('邮箱', 'ada@example');
  await person.taps('继续');
  await person.sees('请输入正确的邮箱');

  await person.types('邮箱', 'ada@example.com');
  await person.taps('继续');
  const code = await server.codeFor('ada@example.com');
  // This has to be wrong in any case, so 000000 gives way to 111111 if it happens to be the real
  // code.
  await person.types('验证码', code === '000000' ? '111111' : '000000');
  await person.sees('验证码错误或已过期');
  await person.types('验证码', code);
  await person.isOn('计划');
});

journey('the way back from the form finds the first screen as it was', async ({ person }) => {
  await wantsIn(person);
  await person.taps('邮箱登录/注册');
  await person.taps('确认');
  await person.sees('使用邮箱登录');
  // The form's own entrance comes to rest first, or its movement could be counted as part of the
  // way back.
  await person.waits('00:02');
  const moved = await person.movements(async () => {
    await person.taps('返回');
    await person.sees('手机号登录/注册');
    await person.page.waitForTimeout(100); // a frame in which a size could be noticed
  });
  expect(moved).toEqual([]);
});

journey('who was here before is simply there', async ({ person }) => {
  await person.signsIn();
  await person.taps('计划');
  await person.isOn('计划');
  await person.seesNot('个人信息保护指引');
  await person.seesNot('手机号登录/注册');
});

// The store in the address belongs to the case: Google is tried under play, the other three under
// domestic.
for (const [store, control, provider] of [
  ['domestic', '微信登录', 'wechat'],
  ['domestic', 'QQ登录', 'qq'],
  ['domestic', '手机号登录/注册', 'carrier'],
  ['play', 'Google 登录', 'google'],
] as const) {
  journey(
    `${provider} tells who somebody is, unless they think better of it`,
    async ({ person }) => {
      await wantsIn(person, `/?store=${store}`);
      await person.phone.setSignIn(provider, 'cancel');
      await person.taps(control);
      await person.taps('确认');
      // A cancelled sign-in must leave the choice of ways standing; the pause gives a wrong change
      // of screen time to show.
      await person.page.waitForTimeout(300);
      await person.sees('邮箱登录/注册');

      await person.phone.setSignIn(provider, 'success');
      await person.taps(control);
      await person.isOn('计划');
    },
  );
}

journey('a session that ended elsewhere leaves an app that can be used', async ({ person }) => {
  await person.signsIn();
  // The plan sets no HTTP status, so code 20002 in the body alone tells that the session is over.
  // Afterwards 计划 must offer the sign-in again.
  await person.server.answers({
    path: '/user/getInfoByToken',
    body: { code: 20002, msg: 'expired' },
  });
  await person.leavesTheAppFor('05:00');
  await person.taps('计划');
  await person.sees('邮箱登录/注册');
});
