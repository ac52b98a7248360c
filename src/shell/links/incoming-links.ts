import {
  buildAppsFlyerLandingKey,
  getDeepLinkQueryParam,
  isPlanReminderDeepLink,
  isRecallPushDeepLink,
  type LandingTarget,
  type LinkDetails,
  normalizeIncomingUrl,
  recallDestination,
  resolveAppsFlyerLandingTarget,
  resolveLandingTargetFromValue,
} from './link-targets';

export type Destination = LandingTarget | 'newCompanion';

export interface LinkWorld {
  now(): number;
  /** People have agreed, the app shows its screens, and nobody is in the middle of a session. */
  isReady(): boolean;
  isSignedIn(): boolean;
  open(destination: Destination): void;
  reportOpenedPush(messageId: string, push: { source: string; pushType: string }): void;
  trace(step: string, facts: Record<string, unknown>): void;
}

interface Arrival {
  /** Tells repeats of the same link. */
  key: string;
  needsSignIn: boolean;
  askedToSignIn?: boolean;
  open(): void;
}

type Kind = 'plan' | 'recall' | 'landing';

/** Where the log tells how a link fared. */
const road: Record<Kind, string> = {
  plan: '[plan_push_trace] handleIncomingPushDeepLink',
  recall: '[plan_push_trace] handleRecallPushDeepLink',
  landing: '[appsflyer_deeplink]',
};

const REPEAT_MS = 1500; // one link often arrives by several ways at once

/** Holds a link until the app can follow it, and takes people there after they signed in. */
export function createIncomingLinks(world: LinkWorld) {
  const waiting: { [K in Kind]?: Arrival } = {};
  const followed: { [K in Kind]?: { key: string; at: number } } = {};

  function arrive(kind: Kind, arrival: Arrival) {
    const last = followed[kind];
    if (last?.key === arrival.key && world.now() - last.at < REPEAT_MS) {
      world.trace(`${road[kind]}.skip`, { reason: 'dedupe', key: arrival.key });
      return;
    }
    waiting[kind] = arrival; // a newer link takes the place of an older one
    follow(kind);
  }

  function follow(kind: Kind) {
    const arrival = waiting[kind];
    if (!arrival) return;
    if (!world.isReady()) {
      world.trace(`${road[kind]}.defer`, { reason: 'gating_not_ready', key: arrival.key });
      return;
    }
    if (arrival.needsSignIn && !world.isSignedIn()) {
      if (arrival.askedToSignIn) return;
      arrival.askedToSignIn = true;
      world.trace(`${road[kind]}.defer`, { reason: 'token_empty_go_auth', key: arrival.key });
      world.open('auth');
      return;
    }
    delete waiting[kind];
    followed[kind] = { key: arrival.key, at: world.now() };
    world.trace(`${road[kind]}.done`, { key: arrival.key });
    arrival.open();
  }

  /** True for a link of this kind, also when it has to wait or is a repeat. */
  function handleIncomingPushDeepLink(url: string) {
    if (!isPlanReminderDeepLink(url)) return false;
    arrive('plan', { key: url, needsSignIn: true, open: () => world.open('plan') });
    return true;
  }

  function handleRecallPushDeepLink(url: string) {
    if (!isRecallPushDeepLink(url)) return false;
    const pushType = getDeepLinkQueryParam(url, 'push_type') || getDeepLinkQueryParam(url, 'type');
    arrive('recall', {
      key: url,
      needsSignIn: true,
      open() {
        const messageId = getDeepLinkQueryParam(url, 'message_id');
        world.reportOpenedPush(messageId, { source: 'deeplink', pushType });
        world.open(recallDestination(url));
      },
    });
    return true;
  }

  function handleLandingDeepLink(link: LinkDetails) {
    const target = resolveAppsFlyerLandingTarget(link);
    if (!target) {
      world.trace('[appsflyer_deeplink] skip unsupported target', { ...link });
      return;
    }
    arrive('landing', {
      key: buildAppsFlyerLandingKey(target, link),
      needsSignIn: target === 'plan',
      open: () => world.open(target),
    });
  }

  return {
    /** Any link under the app's scheme; false when it names nothing here. */
    handleIncomingLink(link: unknown) {
      const url = normalizeIncomingUrl(link);
      if (handleIncomingPushDeepLink(url) || handleRecallPushDeepLink(url)) return true;
      if (!resolveLandingTargetFromValue(url)) return false;
      handleLandingDeepLink({ afDp: url, link: url });
      return true;
    },
    handleLandingDeepLink,
    /** To call whenever the app may have become ready or somebody has signed in. */
    followWaiting() {
      for (const kind of ['plan', 'recall', 'landing'] as const) follow(kind);
    },
  };
}
