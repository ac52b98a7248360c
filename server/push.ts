/*
 * Declares the calls by which a phone binds its push token, tells its presence and reports opened
 * messages, attribution and events. Input passes a zod schema first. The first two calls update
 * the session's own row, the others go through keepEvent, where the id decides what counts as a
 * repeat.
 */
import { z } from 'zod';
import { now } from './clock';
import { post, publicPost } from './http';
import { text } from './input';
import { run } from './store';

const deviceToken = text(4000);

/**
 * Whatever isn't a boolean counts as true, so a presence call that leaves it out switches push on
 * again.
 */
const pushEnabled = z.boolean().catch(true);

const bind = z.object({ deviceToken: deviceToken.min(1), pushEnabled });

const presence = z.object({
  state: z.enum(['active', 'inactive']),
  pushEnabled,
});

const opened = z.object({ messageId: text(200).min(1) });

/**
 * A label that doesn't fit becomes null instead of refusing the whole identity.
 */
const label = text(200).nullish().catch(null);
const identity = z.object({
  appsFlyerId: text(200).min(1),
  platform: label,
  appId: label,
  appStore: label,
  installerPackage: label,
  resolvedMarket: label,
  marketConfidence: label,
  appVersion: label,
});

/** A queue that is refused would come again for ever, so what has no form is passed over. */
const events = z.object({ events: z.array(z.unknown()).catch([]) });
const event = z.object({
  id: text(200).min(1),
  name: text(200).min(1),
  properties: z.record(z.string(), z.unknown()).catch({}),
  platform: text(20).catch(''),
  userId: z.string().nullable().catch(null),
  deviceId: text(200).catch(''),
  sessionId: text(200).catch(''),
  apiEnv: text(20).catch(''),
  occurredAt: text(40).catch(''),
});

export const push = [
  post('/jpush/bind_umeng', bind, ({ session }, { deviceToken, pushEnabled }) => {
    // What is sent to a phone is for whoever uses it now.
    run('update session set push_token = null where push_token = ?', deviceToken);
    // Comes after the clearing, since the other order would wipe the token just set.
    run(
      'update session set push_token = ?, push_enabled = ? where token_hash = ?',
      deviceToken,
      pushEnabled,
      session,
    );
  }),

  post('/jpush/presence', presence, ({ session }, { state, pushEnabled }) => {
    run(
      'update session set presence = ?, presence_at = ?, push_enabled = ? where token_hash = ?',
      state,
      now(),
      pushEnabled,
      session,
    );
  }),

  post('/jpush/push_open', opened, ({ id }, { messageId }) => {
    // User 7 opening m1 gives 'push_open:7:m1': a second report is ignored, while another user's
    // has its own row.
    keepEvent(`push_open:${id}:${messageId}`, id, 'push_open', { messageId });
  }),

  post('/zorbel/analytics/appsflyer-identity', identity, ({ id }, device) => {
    const key = `attribution:${id}:${device.appsFlyerId}`;
    // An insert with a known id is ignored, so the old row must go before the newer identity can
    // be kept.
    run('delete from event where id = ?', key);
    keepEvent(key, id, 'attribution', device);
  }),

  publicPost('/zorbel/analytics/events', events, (who, input) => {
    for (const entry of input.events) {
      // A failed parse has no data, so one bad entry is skipped and the rest are kept.
      const { data } = event.safeParse(entry);
      if (!data) continue;
      const { id, name, userId, ...body } = data;
      // An event may outlive its user's session on the phone; nobody else gets it.
      keepEvent(id, userId === String(who.id) ? who.id : null, name, body);
    }
  }),
];

/** Told twice, it is kept once. */
const keepEvent = (id: string, userId: number | null, name: string, body: object) =>
  run(
    'insert or ignore into event (id, user_id, name, body, created_at) values (?, ?, ?, ?, ?)',
    id,
    userId,
    name,
    JSON.stringify(body),
    now(),
  );
