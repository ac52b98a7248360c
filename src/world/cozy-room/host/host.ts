/*
 * Holds one page's session in a small store and changes it from three sides: the screen that
 * enters and leaves, the layer that shows the page, and the phone around them. A screen tries
 * activate first and calls start when that answers null. From then on load events and texts heard
 * from the page end in applyProgress, becomeReady or failRoom, which change the store before they
 * call the screen's handlers. Each outcome is also told to the visits, which read the session at
 * that moment, so some steps have to come before the store changes. After hide the page lives on
 * until the timer or the phone releases it.
 */
import { createStore } from 'zustand/vanilla';
import type { EventProperties } from '@/core/analytics';
import { ownText, t } from '@/core/texts';
import type { cozyRoomPerformance } from '@/platform/cozy-room-performance';
import type { PageFailure, PageViewHandle } from '@/platform/PageView';
import { isAllowedCozyRoomUrl } from '../address';
import { parseBridgeMessage } from './messages';
import * as scripts from './page-scripts';
import { type CozyRoomPerformanceProfile, followPerformance } from './performance';
import { createVisits, type LaunchPhase } from './visits';

export interface CozyRoomSession {
  roleId: number | null;
  /** Empty when no page is held. */
  url: string;
  ready: boolean;
  /** 0 to 100; it never goes back while one page is held. */
  progress: number;
  label: string;
  /**
   * As long as this holds a text, activate won't return to the page and a new start is needed.
   */
  error: string;
}

export interface HostState {
  session: CozyRoomSession;
  /** The page is meant to be seen. */
  visible: boolean;
  profile: CozyRoomPerformanceProfile | null;
}

export interface CozyRoomHandlers {
  onClose?: () => void;
  onSwitchRole?: () => void;
  onProgress?: (progress: number, label: string) => void;
  onReady?: () => void;
  onError?: (message: string) => void;
}

/** All that the host touches; a test hands in small functions of its own. */
export interface HostWorld {
  performance: typeof cozyRoomPerformance;
  /** This phone raises a web view before its page has drawn anything. */
  needsVisibleBootstrapOverlay: boolean;
  track(event: string, properties: EventProperties): void;
}

const KEEP_ALIVE_MS = 300_000;
/**
 * Loading alone ends at 22 + 24 = 46 and stays below this, so a page is raised early only once it
 * has reported progress of its own.
 */
const COVERED_FROM = 52;

const emptySession = (): CozyRoomSession => ({
  roleId: null,
  url: '',
  ready: false,
  progress: 6,
  label: ownText('正在找梦屋的钥匙'),
  error: '',
});

export type CozyRoomHost = ReturnType<typeof createCozyRoomHost>;

/** Holds one room's page while screens come and go, so that who returns soon is there at once. */
export function createCozyRoomHost({
  performance,
  needsVisibleBootstrapOverlay,
  track,
}: HostWorld) {
  const state = createStore<HostState>(() => ({
    session: emptySession(),
    visible: false,
    profile: null,
  }));
  const session = () => state.getState().session;
  // Fields that aren't named keep their value, and the session is a new object after each change.
  const change = (changes: Partial<CozyRoomSession>) =>
    state.setState({ session: { ...session(), ...changes } });

  let page: PageViewHandle | null = null;
  let handlers: CozyRoomHandlers = {};
  let keepAlive: ReturnType<typeof setTimeout> | undefined;
  let stopFollowing = () => {};

  // Read anew for each event, not once per visit. The mode is 'unknown' until the first profile
  // has come.
  const visits = createVisits(track, () => ({
    ...session(),
    performanceMode: state.getState().profile?.mode ?? 'unknown',
  }));
  const postVisibility = (visible: boolean) => page?.run(scripts.visibilityScript(visible));

  // The higher number wins, but the label always changes: after load(0.5) gave 34, a page that
  // reports 24 leaves it at 34 under its own label.
  function applyProgress(value: number, label: string) {
    const progress = Math.max(session().progress, Math.min(100, value));
    change({ progress, label });
    handlers.onProgress?.(progress, label);
  }

  // The url stays, so hide still sets the timer for this page. A failure after the launch was told
  // changes the session and reaches the screen, but sends no second launch result.
  function failRoom(message: string, phase: LaunchPhase) {
    visits.trackLaunchResult('fail', phase);
    change({ ready: false, error: message });
    state.setState({ visible: false });
    handlers.onError?.(message);
  }

  function followPhone() {
    stopFollowing();
    // Must come before following: a phone that can't tell answers within the call, and a later
    // reset would wipe out that profile.
    state.setState({ profile: null });
    stopFollowing = followPerformance(performance, {
      onProfile(profile) {
        state.setState({ profile });
        // Without a page this does nothing; a page that already started takes over the new profile
        // and doesn't report its start again.
        page?.run(scripts.cozyRoomPerformanceBootstrapScript(profile));
      },
      onError: ({ message }) => failRoom(message, 'performance'),
    });
  }

  function release() {
    clearTimeout(keepAlive);
    // The visit ends while the profile is still there, else its last event would carry 'unknown'
    // as the mode.
    visits.end('release');
    stopFollowing();
    state.setState({ session: emptySession(), visible: false, profile: null });
  }

  function becomeReady() {
    if (needsVisibleBootstrapOverlay) page?.run(scripts.removeVisibleBootstrapOverlayScript());
    // Told before progress jumps to 100, so that the event carries the last progress and label
    // from before the room was ready.
    visits.trackLaunchResult('success', 'scene');
    page?.run(scripts.bootCompleteScript);
    change({ ready: true, progress: 100, label: ownText('梦屋准备好啦'), error: '' });
    // The room may have been hidden while it loaded; then the page hears of its visibility at the
    // next activate.
    if (state.getState().visible) postVisibility(true);
    handlers.onReady?.();
  }

  const opening = () => ownText('正在打开梦屋的门');

  return {
    state,
    release,

    // ---- for the screen ----

    setHandlers(next: CozyRoomHandlers) {
      // Replaces the whole set, so a handler that is left out is gone.
      handlers = next;
    },

    /** Back to the page that is still held, if it is this companion's and in order. */
    activate(roleId: number) {
      const held = session();
      if (held.roleId !== roleId || !held.url || held.error) return null;
      visits.begin(roleId, true);
      // Else the timer set by hide would release the page while somebody is looking at it.
      clearTimeout(keepAlive);
      state.setState({ visible: true });
      // A page that is still loading has its result told later by becomeReady, as 'scene' though
      // the visit counts as a cache hit.
      if (held.ready) {
        visits.trackLaunchResult('success', 'cache');
        postVisibility(true);
      }
      return held;
    },

    start(roleId: number, url: string) {
      // Thrown before anything changes, so a refused address leaves the held page and its visit as
      // they were.
      if (!isAllowedCozyRoomUrl(url)) throw new Error(t('启动失败：链接非法'));
      // This may end an earlier visit as 'replaced', which needs the old profile; so it comes
      // before followPhone clears it.
      visits.begin(roleId, false);
      clearTimeout(keepAlive);
      state.setState({
        session: { ...emptySession(), roleId, url, progress: 18, label: opening() },
        visible: true,
      });
      followPhone();
    },

    hide() {
      // Hiding twice starts the time anew and leaves no second timer behind.
      clearTimeout(keepAlive);
      visits.end('screen_hide');
      postVisibility(false);
      state.setState({ visible: false });
      if (session().url) keepAlive = setTimeout(release, KEEP_ALIVE_MS);
    },

    timeout: (message: string) => failRoom(message, 'timeout'),

    // ---- for the layer that shows the page ----

    holdPage(handle: PageViewHandle | null) {
      // While this is null, scripts meant for the page are dropped, not kept for later.
      page = handle;
    },

    scriptBeforeContent: (profile: CozyRoomPerformanceProfile) =>
      scripts.cozyRoomPerformanceBootstrapScript(profile) +
      (needsVisibleBootstrapOverlay ? scripts.visibleBootstrapOverlayScript() : ''),

    /** Above all screens; else they cover it, and the room's screen shows how far it is. */
    isRaised: ({ visible, session: { ready, progress } }: HostState) =>
      visible && (ready || (needsVisibleBootstrapOverlay && progress >= COVERED_FROM)),

    // The two share one stretch: 22 at the start, 34 at half and 46 when the share is 1.
    startLoading: () => applyProgress(22, opening()),
    load: (share: number) => applyProgress(22 + 24 * share, opening()),

    failLoading(failure: PageFailure) {
      if (failure.kind === 'http') {
        const told = ownText('梦屋页面加载失败（{{status}}）', { status: failure.status });
        failRoom(told, 'http');
      } else failRoom(failure.message || ownText('梦屋页面加载失败，请重试'), 'webview');
    },

    hear(text: string) {
      // What can't be read comes back as 'unknown', matches no branch and changes nothing; so does
      // room_loading without a usable number.
      const message = parseBridgeMessage(text);
      const { action, progress } = message;
      if (action === 'close') {
        // Ended before the handler runs: should the screen hide in answer, no visit is left to be
        // told again as 'screen_hide'.
        visits.end('back');
        handlers.onClose?.();
      } else if (action === 'switch_role') {
        visits.end('switch_role');
        handlers.onSwitchRole?.();
      } else if (action === 'room_loading' && progress !== undefined) {
        const label = message.label || ownText('正在收拾梦屋');
        if (needsVisibleBootstrapOverlay) {
          page?.run(scripts.updateVisibleBootstrapOverlayScript(progress, label));
        }
        applyProgress(progress, label);
      } else if (action === 'room_ready') becomeReady();
      else if (action === 'room_error') {
        failRoom(message.message || ownText('梦屋启动失败'), 'h5');
      } else if (action === 'analytics') visits.trackPageEvent(message);
    },

    // ---- for the phone around it ----

    /** Nobody needs a hidden page as much as another app needs its memory. */
    leaveFront() {
      // The store's visible stays as it is, and by it comeToFront knows whether to show the page
      // again.
      postVisibility(false);
      if (!state.getState().visible) release();
    },
    comeToFront() {
      // A page that isn't ready yet is told by becomeReady instead.
      if (state.getState().visible && session().ready) postVisibility(true);
    },
    spareMemory() {
      if (!state.getState().visible) release();
    },
  };
}
