/*
 * Starts a session through the phone's native timer, kills the app and checks that the phone alone
 * restricts, ends and reports it. Opening the app again then lifts the restriction.
 */
import { expect, journey } from './journey';

journey('a session goes on and ends well while the app is gone', async ({ person, server }) => {
  const { accessToken, id: userId } = await person.signsIn();
  const [companion] = (await person.server.dump()).soul ?? [];
  // The beginning lies five seconds ahead, so the timer is first prepared and starts by itself.
  const beginning = (await person.page.evaluate(() => Date.now())) + 5000;
  await person.phone.call('FocusModeManager', 'startPrepareForegroundTimer', 'p1', beginning, {
    apiBaseUrl: server.url,
    token: accessToken,
    userId: String(userId),
    soulId: String(companion?.id),
    target: 'Read',
    targetId: '',
    durationMinutes: 25,
    focusMode: 1,
    focusGroupId: '',
    timerMode: 'down',
    sound: '',
  });

  await person.kills();
  await person.waits('10:00');
  expect(await person.phone.state()).toMatchObject({ restriction: { mode: 1 } });
  expect(await person.phone.openOtherApp('games')).not.toBeNull();

  // Thirty minutes have now passed, more than 25 and the five seconds, yet the task must count 25
  // * 60 = 1500 seconds.
  await person.waits('20:00');
  const { timers } = await person.phone.state();
  expect(timers.keptRunning).toMatchObject({ nativeFinalized: true, startedAtMs: beginning });
  const [task] = (await person.server.dump()).task ?? [];
  expect(task).toMatchObject({ result: 0, seconds: 1500 });

  await person.reopens();
  expect(await person.phone.openOtherApp('games')).toBeNull();
});
