/*
 * What the app does on its return when the server still counts a focus session as running. The
 * session is created by a direct request from within the page, past the app's own screens. With
 * the app's own device id it can be continued or ended; with another one there is a passing
 * notice, and it has to be ended before a session can begin here.
 */
import { expect, journey } from './journey';
import type { Person } from './person';

/** A session that runs on the server while the app knows nothing of it. */
async function startsElsewhere(person: Person, device?: string) {
  const { accessToken: token } = await person.signsIn();
  await person.waits('00:02');
  await person.page.evaluate(
    async ([token, device]) => {
      const headers = {
        'content-type': 'application/json',
        'x-device-id': device ?? localStorage.getItem('ZB_CLIENT_DEVICE_ID')!,
        token: token!,
      };
      const task = {
        soulId: 5000,
        target: '写论文',
        sound: '',
        duration: 25,
        mode: 0,
        timerMode: '1',
      };
      const body = JSON.stringify({ ...task, platform: 'android' });
      await fetch('/zorbel/task/create', { method: 'POST', headers, body });
    },
    [token, device] as const,
  );
  // Two of the 25 minutes go by, so the session is still running when the app comes back.
  await person.leavesTheAppFor('02:00');
}

journey('a session that outlived the app goes on', async ({ person }) => {
  await startsElsewhere(person);
  await person.sees('检测到进行中任务');
  await person.taps('继续专注');
  await person.sees('写论文');
});

journey(
  'a session that outlived the app can be ended, and is not asked about again',
  async ({ person }) => {
    await startsElsewhere(person);
    await person.taps('结束任务');
    await person.sees('任务未达成');
    // The server keeps 1 for a goal that was not reached; a completed session is reported with 0.
    expect((await person.server.dump()).task).toMatchObject([{ result: 1 }]);
    await person.taps('下次一定');
    await person.leavesTheAppFor('01:00');
    await person.sees('一起进步');
    await person.seesNot('检测到进行中任务');
  },
);

journey('a session on another device is told, not touched', async ({ person }) => {
  await startsElsewhere(person, 'another device');
  await person.sees('你在另一台设备专注中');
  await person.waits('00:03');
  await person.seesNot('你在另一台设备专注中');
});

journey('a session on another device is ended to begin one here', async ({ person }) => {
  await startsElsewhere(person, 'another device');
  await person.waits('00:03');
  await person.taps('一起进步');
  await person.taps('开始');
  // This ends the other session but begins none here, which is why 开始 has to be tapped a second
  // time.
  await person.taps('结束远端任务');
  await person.sees('已结束远端任务，请重新开始专注');
  await person.taps('开始');
  await person.sees('设置任务');
});
