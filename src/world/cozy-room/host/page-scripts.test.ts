import {
  bootCompleteScript,
  cozyRoomPerformanceBootstrapScript,
  updateVisibleBootstrapOverlayScript,
} from './page-scripts';

/** A page's window, as far as the scripts look at it. */
function openPage() {
  const posted: Record<string, unknown>[] = [];
  // A real EventTarget, so that listeners added by a script hear the errors sent by fails.
  const window = Object.assign(new EventTarget(), {
    ReactNativeWebView: { postMessage: (text: string) => posted.push(JSON.parse(text)) },
  });
  const navigator = { userAgent: 'Mozilla/5.0 Chrome/120.0.6099.1 Safari/537.36' };
  class CustomEvent extends Event {
    detail: unknown;
    constructor(name: string, { detail }: { detail: unknown }) {
      super(name);
      this.detail = detail;
    }
  }
  return {
    posted,
    // The three names are parameters, so the script finds these objects under them and not the
    // test's globals.
    run: (script: string) =>
      new Function('window', 'navigator', 'CustomEvent', script)(window, navigator, CustomEvent),
    fails: (more: object) => window.dispatchEvent(Object.assign(new Event('error'), more)),
  };
}

const start = cozyRoomPerformanceBootstrapScript({ mode: 'normal', reasons: [] });

test('a page tells of its start once, and of its first failure only', () => {
  const page = openPage();
  page.run(start);
  // The second run finds the diagnostics on the window and returns before it posts or listens
  // again.
  page.run(start);
  expect(page.posted).toMatchObject([
    { action: 'room_loading', progress: 24 },
    { properties: { stage: 'html_bootstrap', webview_version: '120.0.6099.1' } },
  ]);
  // Neither error nor filename is set, and by that the script tells a missing resource from a
  // broken script.
  page.fails({}); // a picture that didn't come
  expect(page.posted).toHaveLength(2);
  page.fails({ error: new Error(), message: 'x is not a function' });
  // The first report set failed, so this one posts nothing.
  page.fails({ error: new Error(), message: 'y is not a function' });
  expect(page.posted.slice(2)).toMatchObject([
    { properties: { stage: 'runtime_error', error_type: 'window_error' } },
    { action: 'room_error', message: 'x is not a function' },
  ]);
});

test('a room that is there keeps its faults to itself', () => {
  const page = openPage();
  page.run(start);
  page.run(bootCompleteScript);
  page.fails({ error: new Error(), message: 'late' });
  // Still the two messages from the start.
  expect(page.posted).toHaveLength(2);
});

test('no label can break out of its script', () => {
  const script = updateVisibleBootstrapOverlayScript(41.6, '</script>\u2028"');
  expect(script).not.toContain('</script>');
  expect(script).not.toContain('\u2028');
  expect(script).toContain("'42%'");
});
