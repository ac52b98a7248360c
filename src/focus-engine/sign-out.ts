import { ownText } from '@/core/texts';
import type { FocusEngine } from './engine';
import { until } from './follow';
import { resetSessionLineCaches } from './line-cache';
import { releasePhone } from './release-phone';
import { forgetPrompts } from './running-check';
import { noDialogs } from './session';
import { wasBrokenOff } from './snapshot';
import { enter, idle } from './stage';
import { silence } from './voice-channel';

/**
 * A session is left as it is, to be continued by whoever signs in again; only the phone is freed.
 * An end that is at work finishes first, as it still needs the account.
 */
export async function dropFocusSession(engine: FocusEngine) {
  const { session } = engine;
  forgetPrompts(engine);
  await until(session, ({ stage }) => stage.is !== 'ending');
  const { stage } = session.getState();
  if (stage.is === 'idle') {
    // The app may have died in a session, and the phone still be locked for it.
    if (await wasBrokenOff(engine)) await releasePhone(engine);
    return;
  }
  const left = stage.is === 'starting' ? { ...stage, dropped: true } : idle;
  enter(session, left, { ...noDialogs, restrictedFor: '' });
  silence(engine);
  resetSessionLineCaches(engine);
  void leadToSignIn(engine);
  await releasePhone(engine);
}

/** Nobody signs out in mid-session on purpose: the account's time was up. */
async function leadToSignIn({ screen, account }: FocusEngine) {
  await screen.ask(ownText('登录已过期'), ownText('重新登录后，可以接着刚才的专注。'));
  // At home they are asked whether to go on with it.
  if (!account().token) screen.navigate('Auth', { redirectToHomeAfterLogin: true });
}
