/*
 * Keeps the goals a user focuses on, and for each pair of companion and goal a background picture
 * and video. Requests that name a goal tie it to the caller, either by a check before the write or
 * inside the query itself.
 */
import { z } from 'zod';
import type { Target, TargetMedia } from '@/core/api/targets';
import type { Page } from '@/core/api/wire';
import { soulFor } from './companions';
import { type Caller, post } from './http';
import { byId, id, media, type PageInput, page, text } from './input';
import { all, insertOnce, markDeleted, one, own, run, update } from './store';

const name = text(500).min(1);
const mediaKey = z.object({ soulId: id, targetId: id });

export const targets = [
  post('/zorbel/target/list', page, list),
  post('/zorbel/target/create', z.object({ target: name }), ({ id: user_id }, { target }) => ({
    id: insertOnce('target', { user_id, target, deleted_at: null }),
    target,
  })),
  post('/zorbel/target/update', z.object({ id, target: name }), (who, { id, target }): Target => {
    // The update goes by id alone, so ownership has to be checked before it.
    own('target', who.id, id);
    update('target', id, { target });
    return { id, target };
  }),
  post('/zorbel/target/delete', byId, (who, { id }) => markDeleted('target', who.id, id)),
  post('/zorbel/target/video/get', mediaKey, mediaOf),
  post('/zorbel/target/video/put', mediaKey.extend({ preview: media, video: media }), putMedia),
];

function list({ id }: Caller, { pageIndex, pageSize }: PageInput): Page<Target> {
  // Shared by the page and the count, so that the total speaks of the same rows. Page 3 of size 20
  // skips 40 of them.
  const mine = 'from target where user_id = ? and deleted_at is null';
  return {
    data: all<Target>(
      `select id, target ${mine} order by id desc limit ? offset ?`,
      id,
      pageSize,
      (pageIndex - 1) * pageSize,
    ),
    pageSize,
    total: one<{ total: number }>(`select count(*) as total ${mine}`, id)!.total,
  };
}

/** Without a background both are empty; the app then shows the companion's own. */
function mediaOf(who: Caller, { soulId, targetId }: z.output<typeof mediaKey>): TargetMedia {
  // The join to target brings in the owner: somebody else's goal finds no row and reads like one
  // without a background.
  const found = one<TargetMedia>(
    `select preview, video from target_media join target on target.id = target_id
       where soul_id = ? and target_id = ? and user_id = ?`,
    soulId,
    targetId,
    who.id,
  );
  return { preview: found?.preview ?? '', video: found?.video ?? '' };
}

function putMedia(who: Caller, input: z.output<typeof mediaKey> & TargetMedia) {
  // Both ids are checked before the write, because the statement stores whatever pair it is given.
  own('target', who.id, input.targetId);
  soulFor(who, input.soulId);
  // Writes preview and video together, so a put never keeps half of an earlier background.
  run(
    'insert or replace into target_media (soul_id, target_id, preview, video) values (?, ?, ?, ?)',
    input.soulId,
    input.targetId,
    input.preview,
    input.video,
  );
}
