/*
 * Plays through when somebody is welcomed back, by moving the clock between sessions and checks.
 * The app's own claim of how long the user was away is passed in each time, so it can be set
 * against what the server has seen.
 */
import type { WelcomeBackItem } from '@/core/api/greeting';
import { DAY, now, setClock } from './clock';
import { person } from './testing/person';

test('who was here meanwhile is not greeted like somebody long gone', async () => {
  const who = await person();
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  const works = async () => {
    const task = { soulId: data[0]!.id, target: '', duration: 5, timerMode: '1' };
    const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
    await who.asks('/zorbel/task/update', { id, result: 0 });
  };
  await works();
  setClock(now() + 5 * DAY);
  await works();
  setClock(now() + 5 * DAY);
  // The app claims ten days, but the second session ended five days ago and counts as a visit.
  expect(await who.asks('/zorbel/welcomeBack/check', { inactiveMs: 10 * DAY })).toEqual({
    show: false,
  });
});

test('after a week away the last companion greets once, until seen', async () => {
  const who = await person();
  const check = (days: number) =>
    who.asks<WelcomeBackItem>('/zorbel/welcomeBack/check', { inactiveMs: days * DAY });
  // Eight days would be enough, but without a finished session there is no companion to greet.
  expect(await check(8)).toEqual({ show: false });

  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  const task = { soulId: data[0]!.id, target: '', duration: 5, timerMode: '1' };
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
  await who.asks('/zorbel/task/update', { id, result: 0 });
  setClock(now() + 8 * DAY);

  // Just below the seven days that are needed, although the last session is eight days old.
  expect(await check(6.9)).toEqual({ show: false });
  const greeting = await check(8);
  expect(greeting).toMatchObject({ show: true, soulNickname: '小Zorbel' });
  expect(greeting.text).toBeTruthy();
  // Asking again brings the same greeting, with its id and text, as it has not been seen yet.
  expect(await check(8)).toEqual(greeting);

  await who.asks('/zorbel/welcomeBack/consume', { id: greeting.id });
  // Seen, and given too recently for another one, though the app still claims eight days.
  expect(await check(8)).toEqual({ show: false });
  setClock(now() + 8 * DAY);
  expect((await check(8)).id).toBeGreaterThan(greeting.id!);
});

test('who worked yesterday is no long lost friend, whatever the app remembers', async () => {
  const who = await person();
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  const soulId = data[0]!.id;
  const task = { soulId, target: '', duration: 5, timerMode: '1' };
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
  await who.asks('/zorbel/task/update', { id, result: 0 });
  setClock(now() + 8 * DAY);
  await who.asks('/zorbel/poke', { soulId, interactionType: 200 });
  setClock(now() + DAY);
  const inactiveMs = 9 * DAY;
  // The session is nine days old, as the app says, but the poke of a day ago shows that somebody
  // was here.
  expect(await who.asks('/zorbel/welcomeBack/check', { inactiveMs })).toEqual({ show: false });
});
