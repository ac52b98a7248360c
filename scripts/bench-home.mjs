// How smoothly home moves with two hundred companions, and what it asks the server for when
// somebody comes back to it.
import { longestTask, pageOf, report, withApp } from './measuring.mjs';

/**
 * The loop that creates them starts at 1, so 200 means 199 new ones, Nr. 1 to Nr. 199. The first
 * wait of the measurement names Nr. 199 and has to change with this number.
 */
const COMPANIONS = 200;

await withApp(async ({ server, browser, ask }) => {
  const page = await pageOf(await somebodyWithCompanions(ask), browser);
  await page.goto(server.url);
  await page.getByRole('button', { name: 'Nr. 199' }).first().waitFor();
  await page.waitForTimeout(3000); // the other screens are fetched ahead

  const row = page.getByRole('list', { name: '角色' });
  const portraits = row.getByRole('button');
  const last = row.getByRole('button', { name: '小Zorbel' });
  // A browser stops a scroll at the end of what the list holds at that moment, so the huge step
  // means "as far as it goes now". It is repeated until the last portrait exists.
  while ((await last.count()) === 0) {
    await row.evaluate((list) => list.scrollBy(100_000, 0));
    await page.waitForTimeout(50);
  }

  const swipe = await longestTask(browser, page, async () => {
    for (let i = 0; i < 60; i++) {
      // Thirty steps of 260 px go 7,800 px back and thirty return, one about every frame at 60 Hz.
      // The list ends where it began, at its end, where the portrait to be tapped next lies.
      await row.evaluate((list, way) => list.scrollBy(way, 0), i < 30 ? -260 : 260);
      await page.waitForTimeout(16);
    }
  });
  report('longest task while the carousel moves', swipe, 'ms', 50);
  // Looked up before the measuring starts, so that only the click and what follows it fall into
  // the measured time.
  const other = await portraits.nth(-3).boundingBox();
  const choice = await longestTask(browser, page, async () => {
    await page.mouse.click(other.x + 20, other.y + 20);
    await page.waitForTimeout(300);
  });
  report('longest task while another is chosen', choice, 'ms', 50);

  await page.getByRole('tab', { name: '我' }).click();
  await page.waitForTimeout(500);
  const asked = [];
  // Listens only once the other tab has come to rest, so that nothing asked for earlier is
  // counted.
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await page.getByRole('tab', { name: '首页' }).click();
  await page.waitForTimeout(2500);
  const calls = asked.filter((path) => path.startsWith('/zorbel/') && !path.includes('analytics'));
  report('calls on coming back to home', calls.length, `(${calls.join(', ')})`);
});

async function somebodyWithCompanions(ask) {
  const user = await ask('/test/sign-in', { account: 'ada@example.com', locale: 'zh-CN' });
  for (let i = 1; i < COMPANIONS; i++) {
    await ask('/zorbel/soul/create', { nickname: `Nr. ${i}` }, user.accessToken);
  }
  return user;
}
