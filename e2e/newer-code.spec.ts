/*
 * Puts newer code on the server and checks when the app may restart into it. An open sign-in form
 * or a running session holds the restart back; without either, the next return to the app brings
 * it. Each journey waits for the code to arrive before it leaves the app, or staying as it was
 * would prove nothing.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { expect, journey } from './journey';
import type { Person } from './person';
import type { TestServer } from './test-server';

/** From the next start on, or the next return to an app that is free for it. */
function isPublished({ data }: TestServer) {
  const folder = `${data}/updates/android-domestic-production`;
  mkdirSync(folder, { recursive: true });
  writeFileSync(`${folder}/v2.js`, 'newer code');
}

const hasCome = (person: Person) =>
  expect.poll(() => person.stored('ZB_CODEPUSH_LAST_STATUS')).toBe('1');

journey('who fetches a code from the mail app finds the form again', async ({ person, server }) => {
  isPublished(server);
  await person.opens();
  await person.taps('同意');
  await person.taps('计划');
  await person.taps('邮箱登录/注册');
  await person.taps('确认');
  await person.types('邮箱', 'ada@example.com');
  await person.taps('继续');
  await person.sees(/验证码已发送至/);
  await hasCome(person);
  await person.leavesTheAppFor('00:10');
  await person.types('验证码', await server.codeFor('ada@example.com'));
  await person.isOn('计划');

  // The same ten seconds away now do restart the app, as the form is done with. Listening starts
  // first because the load may come during the return.
  const restarted = person.page.waitForEvent('load');
  await person.leavesTheAppFor('00:10');
  await restarted;
});

journey('a session is not cut off by newer code', async ({ person, server }) => {
  isPublished(server);
  await person.signsIn();
  await person.remembers('写论文');
  await person.taps('一起进步');
  await person.taps('开始');
  await person.waits('10:00');
  await hasCome(person);
  await person.leavesTheAppFor('00:10');
  await person.waits('00:02');
  await person.sees('放弃');
  // This question would show that the app had started anew in the middle of the session.
  await person.seesNot('检测到进行中任务');
});
