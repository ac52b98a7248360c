/*
 * Two journeys in the room at home. One follows a single DOM element through a focus session to
 * the result and back, and so tells a room that was kept from one that was built anew. The other
 * plans the server's answer to a poke and checks that its words appear and later go.
 */
import { expect, journey } from './journey';

journey('from home to the result it is one room with one companion', async ({ person, page }) => {
  await person.signsIn();
  await person.remembers('写论文');
  await person.sees('好感度 0');
  const room = await page.getByTestId('room').elementHandle();
  // The handle stays with its first node, so a room that was mounted again fails here even if it
  // looks the same.
  const isThere = () =>
    room!.evaluate((element) => element.isConnected && element.checkVisibility());

  await person.taps('一起进步');
  await person.sees('开始困难？');
  expect(await isThere()).toBe(true);
  await expect(page.getByText('好感度 0')).not.toBeVisible(); // home's own things have made way

  await person.taps('开始');
  await person.waits('30:08');
  await person.sees('目标达成！');
  expect(await isThere()).toBe(true);
  await person.taps('完成');
  await person.taps('返回');
  await expect(page.getByText(/好感度 \d/)).toBeVisible();
  await expect(page.getByRole('button', { name: '一起进步' })).toBeInViewport({ ratio: 1 });
  expect(await isThere()).toBe(true);
  await expect(page.getByTestId('room')).toHaveCount(1);
});

journey('what a poked companion says can be read', async ({ person }) => {
  const data = { id: 1, text: '你的手指比太阳还暖。', audio: 'UklGRg==' };
  await person.server.answers({ path: '/zorbel/poke', body: { code: 200, data } });
  await person.signsIn();
  await person.sees('好感度 0');
  await person.waits('00:03');
  await person.taps('戳一戳');
  await person.sees('你的手指比太阳还暖。');
  await person.waits('00:07');
  await person.seesNot('你的手指比太阳还暖。');
});
