import { useEffect } from 'react';
import { setAppsFlyerDeepLinkHandler } from '@/core/analytics/attribution';
import { auth, useAuth } from '@/core/auth';
import { textOf } from '@/core/foreign-values';
import { currentRootRoute, navigate, navigationRef } from '@/core/navigation';
import {
  consumeOpenedPushNotification,
  consumePendingPlanReminderOpen,
  reportOpenedPushMessage,
} from '@/core/push';
import { appState } from '@/platform/app-state';
import { appLinks } from '@/platform/links';
import { trace } from '@/platform/trace';
import { isAppOpen, useAppOpen } from '../gates';
import { isInSession } from '../session-watch';
import { createIncomingLinks, type Destination } from './incoming-links';

const PLAN_REMINDER_LINK = 'zorbelrn://plan/list?source=push&type=plan_reminder';

const links = createIncomingLinks({
  now: Date.now,
  isReady: () => isAppOpen() && !isInSession(),
  isSignedIn: () => Boolean(auth.getState().token),
  open: openDestination,
  reportOpenedPush: (messageId, push) => void reportOpenedPushMessage(messageId, push),
  trace,
});

function openDestination(destination: Destination) {
  if (destination === 'auth') return navigate('Auth', { redirectToHomeAfterLogin: true });
  if (destination === 'mine') return navigate('Main', { screen: 'Mine' });
  if (destination === 'home') return navigate('Main', { screen: 'Home' });
  if (destination === 'plan') {
    return navigate('Main', { screen: 'Plan', params: { screen: 'PlanList' } });
  }
  // Nobody wants to find the sign-in when they come back from here.
  if (currentRootRoute()?.name === 'Auth') navigate('Main');
  return navigate('AgentEdit');
}

// The link that started the app is read once: it must not be followed again an hour later.
let launchLinkRead = false;

/** Follows links, opened notifications and attribution landings, as soon as the app is ready. */
export function useLinks() {
  const open = useAppOpen();
  const { token } = useAuth();

  useEffect(() => {
    if (!launchLinkRead) {
      launchLinkRead = true;
      appLinks.launchLink().then(links.handleIncomingLink, () => {});
    }
    const ends = [
      appLinks.onLink(links.handleIncomingLink),
      setAppsFlyerDeepLinkHandler(links.handleLandingDeepLink),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: signing in is a reason to look again
  useEffect(() => {
    if (!open) return;
    links.followWaiting();
    takeOpenedNotification();
    const ends = [
      // What was opened during a session is followed when its last screen is left.
      navigationRef.addListener('state', links.followWaiting),
      appState.onChange((state) => {
        if (state === 'active') takeOpenedNotification();
      }),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [open, token]);
}

/** The phone keeps what was opened until it is asked. */
async function takeOpenedNotification() {
  await reportNativeOpenedPush();
  if (await consumePendingPlanReminderOpen()) links.handleIncomingLink(PLAN_REMINDER_LINK);
}

async function reportNativeOpenedPush() {
  const opened = await consumeOpenedPushNotification();
  const text = (name: string) => textOf(opened?.payload?.[name]);
  const pushType = text('push_type') || text('type');
  if (!opened || !pushType) return;
  const source = opened.source || 'notification_payload';
  reportOpenedPushMessage(text('message_id'), { source, pushType });
}
