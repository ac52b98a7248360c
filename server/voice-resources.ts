/*
 * Lists, names, renames and deletes a caller's uploads that carry a resource type. No row is
 * inserted here: the file must already be uploaded, and create only puts a name and type on its
 * row.
 */
import { z } from 'zod';
import type { VoiceResourceRecord } from '@/core/api/voices';
import type { Page } from '@/core/api/wire';
import { removeUploads } from './files';
import { type Caller, post } from './http';
import { byId, id, media, page, text } from './input';
import { refuse } from './refusal';
import { all, one, own, run, update } from './store';

/** 0 material for a voice, 1 a sound to focus by */
const type = z.coerce.number().pipe(z.literal([0, 1]));
const name = text(200).min(1);

/** An upload that got a name of its own; the other uploads are used where they were sent. */
export const voiceResources = [
  post('/zorbel/voice_resource/list', page.extend({ type }), list),
  post('/zorbel/voice_resource/create', z.object({ name, audioOssUrl: media, type }), create),
  post('/zorbel/voice_resource/update', z.object({ id, name }), (who, { id, name }) => {
    // Has to come before the update, which is given the row's id but no user.
    own('upload', who.id, id);
    update('upload', id, { name });
  }),
  post('/zorbel/voice_resource/delete', byId, (who, { id }) => removeUploads(who.id, 'id = ?', id)),
];

function list(who: Caller, { type, pageIndex, pageSize }: { type: 0 | 1 } & z.output<typeof page>) {
  const wanted = 'from upload where user_id = ? and resource_type = ?';
  // Shares its condition with the page query below, so total counts the matches on all pages. A
  // count gives a row even when nothing matches, hence the `!`.
  const { total } = one<{ total: number }>(`select count(*) as total ${wanted}`, who.id, type)!;
  // Pages count from 1: page 3 with 20 a page skips 40 rows.
  const data = all<VoiceResourceRecord>(
    `select id, name, path as audioOssUrl ${wanted} order by id desc limit ? offset ?`,
    who.id,
    type,
    pageSize,
    (pageIndex - 1) * pageSize,
  );
  return { data, pageSize, total } satisfies Page<VoiceResourceRecord>;
}

function create(who: Caller, input: { name: string; audioOssUrl: string; type: 0 | 1 }) {
  // Owner and path must both match, and images are left out. Sending the same path again
  // overwrites name and type instead of adding a second entry.
  const named = run(
    "update upload set name = ?, resource_type = ? where user_id = ? and path = ? and mime not like 'image/%'",
    input.name,
    input.type,
    who.id,
    input.audioOssUrl,
  );
  if (!named) refuse(400, '请先上传音频', 'Upload the sound first');
}
