/*
 * Walks through the app in many languages and looks for words that belong to another one. The
 * first group goes from the first screen to the last tab and searches all told text for Chinese at
 * each stop. The second group watches a page while it loads, since a wrong word may stand there
 * for a moment only. Both also note which catalogues are downloaded, and expect exactly one.
 */
import { catalogues, englishForAll } from '@/core/texts/catalogues';
import type { Language } from '@/core/texts/languages';
import { expect, journey } from './journey';
import type { Person } from './person';

const HAN = /\p{Script=Han}+/gu;
/** Japanese writes these words with other signs. */
const ONLY_CHINESE = /[专务们这进过时间设计对话语说请还认记录问题为现发经乐欢个]+/gu;

/** All that stands on the screen, and all that is read out. */
const whatIsTold = (person: Person) =>
  person.page.evaluate(() => {
    const named = [...document.querySelectorAll('[aria-label], [placeholder]')];
    const names = named.map((element) =>
      [element.getAttribute('aria-label'), element.getAttribute('placeholder')].join('\n'),
    );
    // Takes in hidden text as well, since textContent does not ask what is visible. A missing
    // attribute is joined as nothing.
    return [document.body.textContent, ...names].join('\n');
  });

// Each entry holds the browser's locale, the catalogue expected for it and the companion's word on
// home. The region need not match: pt-PT gets pt-BR.
for (const [locale, language, companions] of [
  ['en-GB', 'en', 'Buddy'],
  ['ja-JP', 'ja', '相棒'],
  ['ko-KR', 'ko', '친구'],
  ['fr-CA', 'fr', 'Ami'],
  ['de-AT', 'de', 'Kumpel'],
  ['es-MX', 'es', 'Amigo'],
  ['it-IT', 'it', 'Amico'],
  ['pt-PT', 'pt-BR', 'Amigo'],
  ['ru-RU', 'ru', 'Друг'],
  ['id-ID', 'id', 'Teman'],
  ['th-TH', 'th', 'เพื่อน'],
  ['vi-VN', 'vi', 'Đồng hành'],
  ['tr-TR', 'tr', 'Dost'],
  ['nl-NL', 'nl', 'Maatje'],
] satisfies [string, Language, string][]) {
  journey.describe(`whose phone speaks ${locale}`, () => {
    journey.use({ locale });

    journey(`reads ${language} from the first word to the last tab`, async ({ person, server }) => {
      // The keys are the Chinese texts themselves. The language's own words win over the English
      // ones, and a key found in neither stands for itself.
      const t = (key: string) =>
        ({ ...englishForAll, ...catalogues[language] })[key as '返回'] ?? key;
      // Japanese uses Han signs too, so there only those that Japanese writes differently count as
      // foreign.
      const foreign = language === 'ja' ? ONLY_CHINESE : HAN;
      const readsItsOwn = async (text: string) => {
        await person.sees(text);
        // With the g flag, match lists all finds, and gives null where there are none. A failure
        // therefore names the foreign words.
        expect((await whatIsTold(person)).match(foreign) ?? []).toEqual([]);
      };
      // Listens before the app is opened, or the first download would be missed.
      const downloads = rememberDownloads(person);

      await person.opens();
      await readsItsOwn(t('个人信息保护指引'));
      await person.taps(t('同意'));
      await readsItsOwn(t('一起进步'));
      await person.sees(companions);

      await person.taps(t('计划'));
      await readsItsOwn(t('邮箱登录/注册'));
      await person.taps(t('邮箱登录/注册'));
      await person.taps(t('确认'));
      await person.types(t('邮箱'), 'ada@example.com');
      await readsItsOwn(t('继续'));
      await person.taps(t('继续'));
      await person.types(t('验证码'), await server.codeFor('ada@example.com'));
      await person.isOn(t('计划'));
      await readsItsOwn(t('计划'));

      // A task without Chinese signs, as the task's own name would otherwise be found on the
      // screen.
      await person.remembers('Ada');
      await person.taps(t('首页'));
      await readsItsOwn(t('一起进步'));
      await person.taps(t('一起进步'));
      await readsItsOwn(t('开始困难？'));
      await person.taps(t('开始'));
      await person.waits('05:00');
      await readsItsOwn(t('遇到卡点？'));
      // With the five minutes before, 31 in all, which is past the end of the session.
      await person.waits('26:00');
      await readsItsOwn(t('目标达成！'));
      await person.page.keyboard.press('Escape');
      await person.taps(t('返回'));

      await person.taps(t('我'));
      await readsItsOwn(t('最近打卡'));
      expect(downloads).toEqual([language]);
    });
  });
}

function rememberDownloads({ page }: Person) {
  const codes: string[] = [];
  page.on('request', (request) => {
    // A file named /pt-BR- with 32 word signs and .js after it gives pt-BR; other requests give no
    // code and are passed over.
    const [, code] = request.url().match(/\/(\w\w(-\w\w)?)-\w{32}\.js/) ?? [];
    if (code) codes.push(code);
  });
  return codes;
}

// Here no catalogue bears the locale's own name in two cases: zh-TW falls back to zh-CN, and ar to
// en.
for (const [locale, catalogue, foreign] of [
  ['zh-TW', 'zh-CN', /Home|Loading|Agree/],
  ['ar', 'en', /\p{Script=Han}/u],
  ['de', 'de', /\p{Script=Han}|Loading|Agree/u],
] as const) {
  journey.describe(`a browser that speaks ${locale}`, () => {
    journey.use({ locale });

    journey('never shows a word of another language', async ({ person }) => {
      const { page } = person;
      const downloads = rememberDownloads(person);
      await page.addInitScript(() => {
        const remember = () =>
          sessionStorage.setItem(
            'seen',
            sessionStorage.getItem('seen') + document.body?.textContent,
          );
        // Watches the document, as the body does not exist yet when this script runs. Each change
        // adds the text of that moment to what was seen.
        new MutationObserver(remember).observe(document, { childList: true, subtree: true });
      });

      await page.goto('/');
      await expect(page.locator('#root')).toContainText(/\S/);

      // Judges all that was ever shown, not just the final screen.
      expect(await page.evaluate(() => sessionStorage.getItem('seen'))).not.toMatch(foreign);
      expect(downloads).toEqual([catalogue]);
    });
  });
}
