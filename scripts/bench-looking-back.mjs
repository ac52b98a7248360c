// How soon somebody with 20,000 sessions in a year sees what has become of them: each list's first
// page and each summary, from the tap.
import { givesAYear, median, pageOf, report, withApp } from './measuring.mjs';

const LIMIT = 300;
const OPENINGS = 5;

await withApp(async ({ server, browser, ask }) => {
  const user = await ask('/test/sign-in', { account: 'ada@example.com', locale: 'zh-CN' });
  // The sessions are written before the page first loads.
  givesAYear(user.id, server.data);
  const page = await pageOf(user, browser);
  await page.goto(server.url);
  await page.waitForTimeout(4000); // the other screens are fetched ahead
  await page.getByRole('tab', { name: '我' }).click();

  // Each round must end on the screen where it began, because the next one looks for the same
  // button there. The pauses and the way back lie outside the measured time. With five openings
  // the median is the third fastest, so one slow outlier does not move it.
  const measured = async (name, button, text) => {
    const times = [];
    for (let i = 0; i < OPENINGS; i++) {
      times.push(await page.evaluate(fromTapTo, [button, text]));
      await page.waitForTimeout(500);
      await page.getByRole('button', { name: '返回' }).last().click();
      await page.waitForTimeout(500);
    }
    report(`${name}: on the screen after`, median(times), 'ms', LIMIT);
  };
  await measured('records', '专注记录', '写论文');
  await measured('gifts', '我的礼物', '一片新叶');
  await measured('summary of the day', '专注总结', '本日较前一日');

  // The summary stays open from here on, and the loop below only changes its tabs.
  await page.getByRole('button', { name: '专注总结' }).click();
  await page.waitForTimeout(1000);
  for (const [tab, text] of [
    ['周', '本周较上周'],
    ['月', '本月较上月'],
    ['年', '本年较去年'],
  ]) {
    const times = [];
    for (let i = 0; i < OPENINGS; i++) {
      times.push(await page.evaluate(fromTapTo, [tab, text]));
      await page.waitForTimeout(300);
      // Back to the day, its time thrown away. Without this step the text of the wanted tab would
      // already be on the screen at the next tap, and the figure would be close to zero.
      await page.evaluate(fromTapTo, ['日', '本日较前一日']);
      await page.waitForTimeout(300);
    }
    report(`summary by ${tab}: on the screen after`, median(times), 'ms', LIMIT);
  }
});

/** Runs in the page. */
async function fromTapTo([name, text]) {
  // An element under display: none has no rectangles. This keeps out texts and buttons of screens
  // that are still in the document but hidden.
  const isShown = (element) => element.getClientRects().length > 0;
  // The whole trimmed text must match, so a longer label that contains the name does not count. Of
  // several matches the last in the document is taken.
  const control = [...document.querySelectorAll('[role=button], [role=tab], [role=radio], button')]
    .filter((element) => isShown(element) && element.textContent.trim() === name)
    .at(-1);
  const start = performance.now();
  control.click();
  const isThere = () => {
    // Goes through single text nodes, so the text looked for must lie within one node and not be
    // split over several elements.
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) {
      if (walker.currentNode.data.includes(text) && isShown(walker.currentNode.parentElement)) {
        return true;
      }
    }
    return false;
  };
  // click() has run its handlers by the time it returns, so the first look can already succeed.
  // After that it looks once a frame, which makes the figure exact to about one frame.
  while (!isThere()) await new Promise((resolve) => requestAnimationFrame(resolve));
  return Math.round(performance.now() - start);
}
