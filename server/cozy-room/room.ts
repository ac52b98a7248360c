/*
 * Puts together what a guest finds in a companion's room, and stores what they leave there. A room
 * row belongs to one pair of user and soul: roomOf only reads it, noteVisit creates it or counts
 * it up, and saveLeft writes left_as as JSON, which roomOf parses on the next look. The rest comes
 * from the soul, its tasks and the focus time in the guest's timezone.
 */
import type { CozyRoom, RoomLeft } from '@/core/api/cozy-room';
import { LOCAL_AVATAR } from '@/core/companion-kinds';
import { wholeMinutes } from '@/rules/minutes';
import { dayOf, localTime, now } from '../clock';
import type { Soul } from '../companions';
import { focusBetween, focusStatus, minutesOf } from '../focus-time';
import { all, one, own, run } from '../store';
import { ownLines } from '../words/characters';
import { doingOf } from './doing';

export interface Guest {
  user_id: number;
  soul_id: number;
  timezone: string;
}

/**
 * Used while there is no row yet or its left_as is still null, as after a first noteVisit.
 */
const asNew: RoomLeft = { lamp: null, x: 240, y: 704, wateredOn: null, painted: false };

/** Nothing in it is decoration: each thing shows something that is so. */
export function roomOf({ user_id, soul_id, timezone: zone }: Guest, language: string): CozyRoom {
  const soul = own<Soul>('soul', user_id, soul_id);
  const day = dayOf(now(), zone);
  const { focusedToday, streakDays } = focusStatus({ id: user_id, zone });
  const kept = one<{ left_as: string | null; visits: number }>(
    'select left_as, visits from room where user_id = ? and soul_id = ?',
    user_id,
    soul_id,
  );
  return {
    character: characterOf(soul),
    name: soul.nickname,
    picture: soul.avatar ?? '',
    pokes: ownLines(soul, 'homePoke', language.startsWith('zh')) ?? [],
    day,
    hour: Number(localTime(now(), zone).slice(11, 13)),
    doing: doingOf(soul, zone),
    weather: focusedToday ? 'clear' : 'rain',
    streakDays,
    successes: successesWith(soul).map(({ target, seconds }) => ({
      task: target,
      minutes: wholeMinutes(seconds),
    })),
    gift: lastGift(soul) ?? null,
    todayMinutes: minutesOf(focusBetween(user_id, zone, day, day)),
    visits: kept?.visits ?? 1,
    left: kept?.left_as ? JSON.parse(kept.left_as) : asNew,
  };
}

/** Whoever got another picture wears that. */
function characterOf({ avatar, avatar_video }: Soul) {
  // Has to come before the look at avatar_video: the default companion has a video too, and would
  // end up with an empty character.
  if (avatar === LOCAL_AVATAR) return 'zorbel';
  // '/files/characters/pip.webp' and '/files/characters/pip-home.webp' both give 'pip'; without a
  // match official stays undefined and the character empty.
  const [, official] = /^\/files\/characters\/([a-z]+)(-home)?\.webp$/.exec(avatar ?? '') ?? [];
  return avatar_video ? '' : (official ?? '');
}

/**
 * Shared by the two queries below, which both pass user_id before the soul's id.
 */
const SUCCESSES = "from task where user_id = ? and soul_id = ? and result = 0 and target <> ''";

const successesWith = ({ id, user_id }: Soul) =>
  all<{ target: string; seconds: number }>(
    `select target, seconds ${SUCCESSES} order by ended_at desc limit 5`,
    user_id,
    id,
  );

const lastGift = ({ id, user_id }: Soul) =>
  one<{ name: string; for: string }>(
    `select gift as name, target as "for" ${SUCCESSES} and gift <> '' order by ended_at desc limit 1`,
    user_id,
    id,
  );

export const noteVisit = ({ user_id, soul_id }: Guest) =>
  run(
    `insert into room (user_id, soul_id, visits) values (?, ?, 1)
       on conflict do update set visits = visits + 1`,
    user_id,
    soul_id,
  );

/**
 * Only updates: without a row from noteVisit nothing is stored.
 */
export function saveLeft({ user_id, soul_id }: Guest, left: RoomLeft) {
  run(
    'update room set left_as = ? where user_id = ? and soul_id = ?',
    JSON.stringify(left),
    user_id,
    soul_id,
  );
}
