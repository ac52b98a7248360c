/*
 * Publishes fixed texts as complete HTML pages under `/legal/`, in Chinese or English. `page`
 * binds a path to its texts and returns a function that adds one GET route to the app it is given,
 * so the exported list registers nothing until its entries are called with an app. The page is put
 * together anew for each request.
 */
import { html } from 'hono/html';
import type { Call } from './http';
import { cloneHelp } from './pages/clone-help';
import { events, followUs, help, ownAiKeys } from './pages/help';
import type { PageTexts } from './pages/page';
import { agreement, filing, privacy } from './pages/terms';

/** The app's own colours and shapes: the wall, the table's edge, a card for each thought. */
const style = `
  body { margin: 0; font: 16px/1.6 system-ui, sans-serif; color: #0a0000; background: #fdfef9; }
  header { padding: 20px 24px 32px; background: #f1f5da; border-radius: 0 0 50% 50% / 0 0 24px 24px; }
  h1 { max-width: 26em; margin: auto; font-size: 24px; line-height: 32px; }
  main { max-width: 40em; margin: auto; padding: 12px 16px 32px; }
  section { margin: 12px 0; padding: 16px; border-radius: 20px; background: #fff; box-shadow: 0 3px 8px #0000000f; }
  h2 { margin: 0 0 4px; font-size: 16px; line-height: 22px; }
  p { margin: 0; }
`;

const page =
  (path: string, texts: PageTexts): Call =>
  (app) => {
    app.get(`/legal/${path}`, (c) => {
      // The app may speak another language than the device.
      const wanted = c.req.query('language') ?? c.req.header('accept-language');
      // Just the beginning counts: "zh-CN,en;q=0.8" gives Chinese, but "en-US,zh;q=0.9" gives
      // English, as does a request that names no language.
      const language = wanted?.startsWith('zh') ? 'zh' : 'en';
      const { title, parts } = texts[language];
      // Hono's `html` escapes the strings put into it and leaves nested `html` results as they
      // are. That holds for `style` too: a quote or `>` in the CSS would arrive as an entity and
      // spoil its rule.
      return c.html(html`<!doctype html>
        <html lang="${language}">
          <meta charset="utf-8" />
          <meta name="viewport" content="width=device-width" />
          <title>${title}</title>
          <style>
            ${style}
          </style>
          <header><h1>${title}</h1></header>
          <main>
            ${parts.map((part) => {
              const [heading, text] = typeof part === 'string' ? ['', part] : part;
              return html`<section>${heading && html`<h2>${heading}</h2>`}<p>${text}</p></section>`;
            })}
          </main>
        </html>`);
    });
  };

export const legal = [
  page('user-agreement', agreement),
  page('privacy-policy', privacy),
  page('filing', filing),
  page('help', help),
  page('events', events),
  page('follow-us', followUs),
  page('ai-key', ownAiKeys),
  page('clone-help', cloneHelp),
];
