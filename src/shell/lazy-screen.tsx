import { type ComponentType, useEffect, useState } from 'react';
import { pause } from '@/core/waiting';
import { PlainPage } from './PlainPage';
import { ScreenNet } from './ScreenNet';

type Screen = ComponentType<object>;

const RETRY_MS = 2000; // without a network nobody has to leave the screen and come back

const loaders = new Map<Screen, () => Promise<Screen>>();

/**
 * A screen whose code comes after the app's start and is then drawn directly. (React's own `lazy`
 * shows an empty page for a third of a second, even when the code is there.)
 *
 *   Settings: lazyScreen(async () => (await import('@/mine/SettingsScreen')).SettingsScreen),
 */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let loaded: Screen | null = null;
  let loading: Promise<Screen> | null = null;

  const loadOnce = () => {
    loading ??= load().then(
      (screen) => {
        loaded = screen as Screen;
        return loaded;
      },
      (error) => {
        loading = null;
        throw error;
      },
    );
    return loading;
  };

  // biome-ignore lint/correctness/noComponentHookFactories: called once for every route, never while drawing
  function LazyScreen(props: object) {
    const [Screen, setScreen] = useState(() => loaded);

    useEffect(() => {
      if (Screen) return;
      let retry: ReturnType<typeof setTimeout>;
      const fetchIt = () =>
        loadOnce().then(
          (screen) => setScreen(() => screen),
          () => {
            retry = setTimeout(fetchIt, RETRY_MS);
          },
        );
      fetchIt();
      return () => clearTimeout(retry);
    }, [Screen]);

    if (!Screen) return <PlainPage />;
    return (
      <ScreenNet>
        <Screen {...props} />
      </ScreenNet>
    );
  }
  loaders.set(LazyScreen, loadOnce);
  return LazyScreen;
}

/** Fetches screens, else all, one after another, so that they never stand in the way of a tap. */
export async function fetchAhead(screens: Iterable<Screen> = loaders.keys()) {
  for (const screen of screens) {
    const load = loaders.get(screen);
    // A session may end without a network, and its result must be there by then.
    while (load && !(await load().catch(() => null))) await pause(RETRY_MS);
  }
}
