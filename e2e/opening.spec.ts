/*
 * Follows the app from its first screen on: consent, language, lost files, a missing network,
 * greetings after a long absence and the back key. Faults are set up before the step that meets
 * them, through routes in the page, prepared server answers or scripts that run ahead of the
 * app's. Most checks then look for what must appear as well as for what must stay away.
 */
import { expect, journey } from './journey';

journey('who does not agree may read why, and is asked again', async ({ person }) => {
  await person.opens();
  await person.taps('《隐私条款》');
  await person.sees('隐私条款');
  await person.seesNot('个人信息保护指引');
  await person.taps('返回');

  await person.taps('拒绝');
  // A refusal closes the app, so it has to be opened again before it can ask again.
  await person.reopens();
  await person.taps('同意');
  await person.seesNot('个人信息保护指引');
  // Consent is asked for once: it has to outlast the next start.
  await person.page.reload();
  await person.sees('首页');
  await person.seesNot('个人信息保护指引');
});

journey('a chosen language speaks at once, and after the next start too', async ({ person }) => {
  await person.signsIn();
  await person.taps('我');
  await person.taps(/^语言/);
  await person.taps('English');
  await person.sees('Home');
  await person.page.reload();
  await person.sees('Home');
});

journey('without a network the app still opens', async ({ person }) => {
  await person.signsIn();
  await person.sees('首页');
  // Signing in needs the server, so the calls are cut only afterwards; 99 times leaves room for
  // repeated tries.
  for (const path of ['/user/getInfoByToken', '/zorbel/config/v2', '/zorbel/task/currentRunning']) {
    await person.server.answers({ path, times: 99, cutAfter: 0 });
  }
  await person.page.reload();
  await person.taps('我');
  await person.sees('自设');
});

journey('an app that got lost on its way comes all the same', async ({ person }) => {
  let lost = 0;
  await person.page.route(/\/index-\w+\.js/, (route) => {
    lost += 1;
    // Requests one and two are dropped and the third goes through. The count includes those let
    // through, so more than 2 means the app tried again after both losses.
    return lost > 2 ? route.continue() : route.abort();
  });
  await person.opens();
  await person.sees('同意');
  expect(lost).toBeGreaterThan(2); // late scripts may count as well
});

journey('a companion greets who was away for a week', async ({ person }) => {
  await person.signsIn();
  await person.server.answers({
    path: '/zorbel/welcomeBack/check',
    body: {
      code: 200,
      data: { show: true, id: 42, text: '窗边的位置还给你留着。', soulNickname: '墨' },
    },
  });
  await person.waits('00:02');
  // 192 hours are eight days, one more than the week the greeting is about.
  await person.leavesTheAppFor('192:00:00');
  await person.waits('00:02');
  await person.sees('窗边的位置还给你留着。');
  await person.taps('回来啦');
  await person.seesNot('窗边的位置还给你留着。');
  expect(await person.server.requests('/zorbel/welcomeBack/consume')).toMatchObject([
    { body: { id: 42 } },
  ]);
});

journey('a greeting that comes late leaves a session alone', async ({ person }) => {
  await person.signsIn();
  await person.remembers('写论文');
  await person.waits('00:02');
  const data = { show: true, id: 42, text: '窗边的位置还给你留着。' };
  const path = '/zorbel/welcomeBack/check';
  // The answer takes 15 seconds. It is asked for on the return, the session starts about a second
  // later, and the 20 seconds lived through below take in its arrival.
  await person.server.answers({ path, delayMs: 15_000, body: { code: 200, data } });
  await person.leavesTheAppFor('192:00:00');
  await person.waits('00:01');
  // Makes sure the question is already under way before the session starts.
  expect(await person.server.requests(path)).toHaveLength(1);

  await person.taps('一起进步');
  await person.taps('开始');
  await person.waits('00:20');
  await person.sees('放弃');
  await person.seesNot('窗边的位置还给你留着。');
});

journey('who thinks better of a refusal stays in the app', async ({ person }) => {
  await person.opens();
  await person.sees('同意');
  await person.waits('00:03'); // what was recorded so far is sent
  // Sending now takes a minute, so a refusal that waits for it is still pending when consent is
  // tapped. Five seconds later the app must be there.
  await person.server.answers({ path: '/zorbel/analytics/events', delayMs: 60_000, times: 9 });
  await person.taps('拒绝');
  await person.taps('同意');
  await person.waits('00:05');
  await person.sees('首页');
});

journey(
  'a browser that keeps nothing for the page shows the app all the same',
  async ({ person }) => {
    await person.page.addInitScript(() => {
      // Even touching the property throws here, before any getItem call. Helpers such as signsIn()
      // and stored() use it too, so this journey goes through the screens.
      Object.defineProperty(window, 'localStorage', {
        get() {
          throw new DOMException('Access is denied', 'SecurityError');
        },
      });
    });
    await person.opens();
    await person.taps('同意');
    await person.sees('一起进步');
  },
);

journey.describe('in English', () => {
  journey.use({ locale: 'en-GB' });

  journey('texts that got lost on their way come before the app does', async ({ person }) => {
    let lost = 0;
    // Only the file with the English texts is held up, twice as above; the app must wait for it
    // and not fall back to Chinese.
    await person.page.route(/\/en-\w+\.js/, (route) => {
      lost += 1;
      return lost > 2 ? route.continue() : route.abort();
    });
    await person.opens();
    await person.sees('Agree');
    await person.seesNot('同意');
    expect(lost).toBeGreaterThan(2);
  });
});

journey('the back key leads back, and never out of an open question', async ({ person }) => {
  await person.opens();
  // The question about privacy has to stay open, as going back is no answer to it.
  await person.phone.pressBack();
  await person.sees('个人信息保护指引');
  await person.taps('同意');

  await person.taps('我');
  await person.taps('登录/注册');
  await person.taps('邮箱登录/注册');
  await person.phone.pressBack(); // the dialog closes
  await person.sees('邮箱登录/注册');
  // Each press undoes one step: the first closed the dialog, and this one leaves the sign-in
  // screen for the tab it was opened from.
  await person.phone.pressBack();
  await person.sees('语言');
  await person.page.goBack(); // the browser's own button is a back key too
  await person.seesNot('语言');
  await person.sees('一起进步');
});
