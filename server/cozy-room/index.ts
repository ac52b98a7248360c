/*
 * Lets a page without a token into one companion's room. A signed-in caller launches and gets a
 * code, the page trades it for a key, and with the key it looks at the room or saves how it was
 * left. Both secrets use the same row of room_launch, which holds only a hash; its entered flag
 * tells whether a code or a key is meant.
 */
import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import type { CozyRoomEntry, CozyRoomLaunch, CozyRoomStatuses } from '@/core/api/cozy-room';
import { MINUTE, now } from '../clock';
import type { Soul } from '../companions';
import { type Caller, post, publicPost, type Visitor } from '../http';
import { day, id } from '../input';
import { refuse } from '../refusal';
import { hashOf } from '../sessions';
import { all, insert, one, own, run } from '../store';
import { type Guest, noteVisit, roomOf, saveLeft } from './room';
import { statusOf } from './status';

const CODE_LASTS = MINUTE;

const soulId = z.object({ soulId: id });
const secret = z.string().min(1).max(100);
/**
 * The bounds hold for what the page sends back; a position outside them is refused with 400 and
 * nothing is saved.
 */
const left = z.object({
  lamp: z.boolean().nullable(),
  x: z.number().min(0).max(390),
  y: z.number().min(0).max(844),
  wateredOn: day.nullable(),
  painted: z.boolean(),
});

/**
 * The room's page has no token. It gets a code for one launch and trades it for a key, which opens
 * this one room only, until the same session enters another one or ends.
 */
export const cozyRoom = [
  post('/zorbel/room/launch', soulId, launch),
  post('/zorbel/room/v2/launch', soulId, launch),
  post('/zorbel/room/statuses', z.object({ soulIds: z.array(id).max(10_000) }), statuses),
  publicPost('/zorbel/room/enter', z.object({ code: secret }), enter),
  publicPost('/zorbel/room/look', z.object({ key: secret }), look),
  publicPost('/zorbel/room/leave', z.object({ key: secret, left }), (_, { key, left }) =>
    saveLeft(guestWith(key), left),
  ),
];

/**
 * 24 random bytes make 32 characters that need no escaping in an address, well within the 100 that
 * a secret may have.
 */
const newSecret = () => randomBytes(24).toString('base64url');

function launch(who: Caller, { soulId }: { soulId: number }): CozyRoomLaunch {
  const soul = own<Soul>('soul', who.id, soulId);
  // Codes that ran out are cleared here, whoever launched them; rows already entered stay.
  run('delete from room_launch where entered = 0 and launched_at < ?', now() - CODE_LASTS);
  const launchCode = newSecret();
  insert('room_launch', {
    secret: hashOf(launchCode),
    session: who.session,
    user_id: who.id,
    soul_id: soul.id,
    launched_at: now(),
  });
  // A phone shows pages by https only; a browser takes its own address for this one.
  return { h5Url: `https://${who.host}/cozy-room.html`, launchCode };
}

function enter(who: Visitor, { code }: { code: string }): CozyRoomEntry {
  const launched = one<{ session: string }>(
    'select session from room_launch where secret = ? and entered = 0 and launched_at > ?',
    hashOf(code),
    now() - CODE_LASTS,
  );
  if (!launched)
    refuse(410, '小屋的门关上了，请重新进入', 'The door has closed. Please come in again.');
  const key = newSecret();
  // This must come before the update: afterwards the new row is marked as entered too and would be
  // deleted with the old one.
  run('delete from room_launch where session = ? and entered = 1', launched.session);
  run('update room_launch set secret = ?, entered = 1 where secret = ?', hashOf(key), hashOf(code));
  // Only a row marked as entered is found by its key, so the visit can't be noted any earlier.
  noteVisit(guestWith(key));
  return look(who, { key });
}

function look({ language }: Visitor, { key }: { key: string }): CozyRoomEntry {
  return { key, room: roomOf(guestWith(key), language) };
}

const guestWith = (key: string) =>
  one<Guest>(
    `select user_id, soul_id, timezone from room_launch join user on user.id = user_id
       where secret = ? and entered = 1`,
    hashOf(key),
  ) ?? refuse(410, '你已经离开了这间小屋', 'You have left this room.');

/**
 * Ids that are deleted or belong to somebody else are left out without a refusal, and one that is
 * asked for twice is answered once.
 */
function statuses(who: Caller, { soulIds }: { soulIds: number[] }): CozyRoomStatuses {
  const wanted = new Set(soulIds);
  const souls = all<Soul>('select * from soul where user_id = ? and deleted_at is null', who.id);
  const found = souls.filter(({ id }) => wanted.has(id));
  return { statuses: Object.fromEntries(found.map((soul) => [soul.id, statusOf(who, soul)])) };
}
