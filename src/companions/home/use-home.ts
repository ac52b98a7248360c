/*
 * Creates the home object once per mounted tab and drives it by effects: events of companions, app
 * and clock, a change of token, and the tab coming to the front each call a function that loads or
 * changes the shared store. Components read that store through useHomeState. The smaller hooks at
 * the end wait for a companion, and partly for loaded plans, before they touch the widget, the
 * first line or the notification prompt.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useAuth } from '@/core/auth';
import { onAgentCreated, onAgentDeleted, onAgentUpdated } from '@/core/events';
import { loadServerConfig } from '@/core/settings/config';
import { useT } from '@/core/texts/use-texts';
import { whenSettled } from '@/core/when-settled';
import { appState } from '@/platform/app-state';
import { getCachedHomelandFocusStatus, preloadHomelandData } from '../homeland-data';
import { createHome } from './app-home';
import { loadAgentPage, removeCompanion, shownCompanion, updateCompanion } from './companion-list';
import { greetAfterSignIn } from './greeting';
import type { Home, HomeState } from './home';
import { createWidgetSync } from './home-widget';
import { mayAsk, maybeAskForNotifications } from './notification-prompt';
import { prepareFirstLine } from './poke-line';
import { comeToFront, leaveApp, lookAround, meetUser } from './visit';

/** The tab's state, kept in step with the user, the server and the phone for as long as it is there. */
export function useHome(): Home {
  // The initializer runs once, so home stays the same object and the effects that depend on it
  // don't start over on each render.
  const [home] = useState(createHome);
  const { token, userId } = useAuth();
  const isInFront = useIsFocused();
  const defaultZorbelNickname = useT()('小Zorbel');

  useEffect(() => {
    loadServerConfig();
    // Each entry undoes one subscription, so whatever is added here also ends with the tab.
    const ends = [
      onAgentCreated(() => void loadAgentPage(home)),
      onAgentUpdated((change) => updateCompanion(home, change)),
      onAgentDeleted((id) => removeCompanion(home, id)),
      appState.onChange((state) => {
        if (state === 'active') lookAround(home);
        if (state === 'background') leaveApp(home);
      }),
      everyHour(() => lookAround(home)),
      home.player.onEnd(() => home.state.setState({ speaking: false })),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [home]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another token is another user
  useEffect(() => meetUser(home), [home, token]);

  // The else branch matters to a waiting focus start: its subscription sees inFront turn false and
  // gives up, so nobody is taken to the focus screen from elsewhere.
  useEffect(() => {
    if (isInFront) comeToFront(home);
    else home.state.setState({ inFront: false });
  }, [home, isInFront]);

  useEffect(() => {
    if (!token) return;
    // What this session already knows is shown at once. The preload leaves the focus status out
    // because meetUser asks for it on the same change of token.
    const focusStatus = getCachedHomelandFocusStatus();
    if (focusStatus) home.state.setState({ focusStatus });
    return whenSettled(() => {
      preloadHomelandData({ token, userId, defaultZorbelNickname, includeFocusStatus: false });
    });
  }, [home, token, userId, defaultZorbelNickname]);

  // Picked here as well so that the greeting gets another chance when the companion arrives after
  // the sign-in.
  const agent = useHomeState(home, shownCompanion);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may be what was missing
  useEffect(() => greetAfterSignIn(home), [home, token, isInFront, agent]);

  useWidget(home);
  useFirstLine(home);
  useNotificationPrompt(home, defaultZorbelNickname);
  return home;
}

const HOUR_MS = 3_600_000;

/**
 * Runs at each full hour of the clock. 1,200,000 ms past the hour leave 2,400,000 ms to wait, and
 * since the wait is worked out anew each time, late timers don't add up. timer holds the latest
 * one, so the returned function stops whatever is pending.
 */
function everyHour(run: () => void) {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    timer = setTimeout(
      () => {
        run();
        wait();
      },
      HOUR_MS - (Date.now() % HOUR_MS),
    );
  };
  wait();
  return () => clearTimeout(timer);
}

/**
 * pick should return the same value while nothing has changed: useStore compares results by
 * identity, and an object built on each call would count as a change.
 */
export const useHomeState = <Value>({ state }: Home, pick: (state: HomeState) => Value) =>
  useStore(state, pick);

function useWidget(home: Home) {
  const { token, userId } = useAuth();
  const agent = useHomeState(home, shownCompanion);
  const plans = useHomeState(home, (state) => state.plans);
  const plansLoaded = useHomeState(home, (state) => state.plansLoaded);
  const [sync] = useState(() => createWidgetSync(home));
  useEffect(() => {
    // Until plansLoaded is true an empty list only means that nothing has been heard yet, and it
    // must not reach the widget as a day without plans.
    if (agent && plansLoaded) sync({ plans, token, userId });
  }, [sync, agent, plans, plansLoaded, token, userId]);
}

function useFirstLine(home: Home) {
  const agent = useHomeState(home, shownCompanion);
  // comeToFront stamps a new time here, which runs the effect again even when the companion is the
  // same.
  const inFrontSince = useHomeState(home, (state) => state.inFrontSince);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit of the tab may ask again
  useEffect(() => {
    if (agent) return whenSettled(() => prepareFirstLine(home, agent), 500);
  }, [home, agent, inFrontSince]);
}

function useNotificationPrompt(home: Home, defaultName: string) {
  const { token, userId } = useAuth();
  // The picked state is ignored: mayAsk looks at home itself, and is asked again whenever the
  // store changes.
  const possible = useHomeState(home, () => mayAsk(home));
  const inFrontSince = useHomeState(home, (state) => state.inFrontSince);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit and user is another chance
  useEffect(() => {
    if (possible) return whenSettled(() => maybeAskForNotifications(home, defaultName), 800);
  }, [home, possible, inFrontSince, token, userId, defaultName]);
}
