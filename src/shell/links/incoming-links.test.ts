/*
 * Drives the link holder with a made-up world: a clock, two switches and lists of what was opened
 * and reported. Each test hands in a link, changes the world and calls `followWaiting`, as the app
 * would after a sign-in.
 */
import { createIncomingLinks, type Destination } from './incoming-links';

/**
 * The callbacks read `state` at each call, so a test can change the time or a switch after the
 * links were created.
 */
function phone({ ready = true, signedIn = true } = {}) {
  const state = { now: 0, ready, signedIn };
  const opened: Destination[] = [];
  const reports: unknown[] = [];
  const links = createIncomingLinks({
    now: () => state.now,
    isReady: () => state.ready,
    isSignedIn: () => state.signedIn,
    open: (destination) => void opened.push(destination),
    reportOpenedPush: (id, push) => void reports.push([id, push]),
    trace: () => {},
  });
  return { state, opened, reports, links };
}

test('a repeated link opens its place once within a second and a half', () => {
  const { state, opened, links } = phone();
  // The link at 1400 falls within 1500 ms of the first and is skipped. A skip does not renew the
  // time, so 2000 is measured from 0 and opens again.
  for (const now of [0, 1400, 2000]) {
    state.now = now;
    links.handleIncomingLink('zorbelrn://plan');
  }
  expect(opened).toEqual(['plan', 'plan']);
});

test('a link that opened the app waits until the app can follow it, and is followed once', () => {
  const { state, opened, links } = phone({ ready: false });
  links.handleIncomingLink('zorbelrn://mine');
  links.followWaiting();
  expect(opened).toEqual([]);

  state.ready = true;
  links.followWaiting();
  // An hour is far beyond the repeat window, so only the removal from the waiting links keeps this
  // one from opening twice.
  state.now = 3_600_000;
  links.followWaiting();
  expect(opened).toEqual(['mine']);
});

test('a plan link leads over the sign-in, which is asked for once', () => {
  const { state, opened, links } = phone({ signedIn: false });
  links.handleIncomingLink('zorbelrn://plan/list');
  // The link itself has already led to the sign-in; this second call finds the arrival marked as
  // asked and opens nothing.
  links.followWaiting();
  expect(opened).toEqual(['auth']);

  state.signedIn = true;
  links.followWaiting();
  expect(opened).toEqual(['auth', 'plan']);

  state.signedIn = false; // an hour later
  links.followWaiting();
  expect(opened).toEqual(['auth', 'plan']);
});

test('a recall link tells that its push was opened', () => {
  const { opened, reports, links } = phone();
  // Without a `push_type` in the link, the reported type is taken from `type`.
  links.handleIncomingLink(
    'zorbelrn://agent/create?type=no_character_activation_recall&message_id=msgA7',
  );
  expect(opened).toEqual(['newCompanion']);
  expect(reports).toEqual([
    ['msgA7', { source: 'deeplink', pushType: 'no_character_activation_recall' }],
  ]);
});

test('a link that names nothing changes nothing', () => {
  // Signed out, a link wrongly taken for a plan would show up as 'auth' in `opened`.
  const { opened, links } = phone({ signedIn: false });
  for (const link of [null, '', 'zorbelrn://', 'zorbelrn://shop/7', 'https://example.com/']) {
    expect(links.handleIncomingLink(link)).toBe(false);
  }
  expect(opened).toEqual([]);
});
