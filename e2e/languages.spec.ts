import { expect, journey } from './journey';

for (const [locale, catalogue, foreign] of [
  ['zh-TW', 'zh-CN', /Home|Loading|Agree/],
  ['en-GB', 'en', /\p{Script=Han}/u],
  ['ar', 'en', /\p{Script=Han}/u],
] as const) {
  journey.describe(`a browser that speaks ${locale}`, () => {
    journey.use({ locale });

    journey(
      'never shows a word of another language, and downloads only its own',
      async ({ page }) => {
        const downloads: (string | undefined)[] = [];
        page.on('request', (request) => {
          const chunk = request.url().match(/\/(\w\w(-\w\w)?)-\w{32}\.js/);
          if (chunk) downloads.push(chunk[1]);
        });
        await page.addInitScript(() => {
          const remember = () =>
            sessionStorage.setItem(
              'seen',
              sessionStorage.getItem('seen') + document.body?.textContent,
            );
          new MutationObserver(remember).observe(document, { childList: true, subtree: true });
        });

        await page.goto('/');
        await expect(page.locator('#root')).toContainText(/\S/);

        expect(await page.evaluate(() => sessionStorage.getItem('seen'))).not.toMatch(foreign);
        expect(downloads).toEqual([catalogue]);
      },
    );
  });
}
