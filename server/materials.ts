/*
 * Keeps the files that people bring to learn from, has them read, and lets them talk about the
 * content. An upload stores the file and a `material` row without content; `process/start` then
 * runs a job that reads the file in a thread and fills in the row. The job's key is the material's
 * id as text, and by that key the two rows are joined to tell how far the reading has come. The
 * talk's routes add lines that carry the same id as their `ref`.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { z } from 'zod';
import type { LectureMaterial } from '@/core/api/materials';
import { lectureCardText } from '@/rules/lecture-card';
import { InteractionType } from '@/rules/moments';
import { MEGABYTE } from './body';
import { iso, MINUTE, now } from './clock';
import { type Soul, soulFor } from './companions';
import { fileOf, removeUploads, storeFile, type Upload, withFile } from './files';
import { type Call, type Caller, post, postInSteps } from './http';
import { id, text } from './input';
import { end, endOfJob, type Job, jobKind } from './jobs';
import { newestLine } from './lecture';
import { addLine } from './line';
import type { Material } from './material';
import { formOf } from './material-form';
import { refuseUnreadable } from './reading/faults';
import { inThread } from './reading/in-thread';
import type { Form } from './reading/read-material';
import { refuse } from './refusal';
import { settings } from './settings';
import { all, insert, one, own, run, update } from './store';
import { answerAbout } from './words/lecture';

const byMaterial = z.object({ materialId: id });
const inTalk = byMaterial.extend({ soulId: id });

export const materials: Call[] = [
  withFile('/zorbel/lecture/material/upload', 100 * MEGABYTE, keepMaterial),
  post('/zorbel/lecture/material/list', z.object({ soulId: id }), (who, input) => ({
    materials: materialsOf(who, soulFor(who, input.soulId)),
  })),
  postInSteps('/zorbel/lecture/material/process/start', byMaterial, async (who, { materialId }) => {
    const material = own<Material>('material', who.id, materialId);
    // `blocks` stays null until a reading succeeds. A finished material therefore skips the job,
    // and a failed one goes to it again.
    if (!material.blocks) {
      const { id: job } = readingJob(who.id, String(materialId), { materialId });
      await endOfJob(who, job, WORTH_WAITING);
    }
    // Read afresh, because the job may have changed the row during the wait. If four seconds
    // weren't enough it says PROCESSING, and the caller asks again.
    return { material: materialRecord(who, materialId) };
  }),
  post(
    '/zorbel/lecture/material/rename',
    byMaterial.extend({ title: text(255).min(1) }),
    (who, { materialId, title }) => {
      // The update goes by id alone, so this check is what keeps people out of each other's
      // materials.
      own('material', who.id, materialId);
      update('material', materialId, { title });
      return { material: materialRecord(who, materialId) };
    },
  ),
  post('/zorbel/lecture/material/delete', byMaterial, deleteMaterial),
  post(
    '/zorbel/lecture/material/focus-dialogue/open',
    inTalk.extend({ openingText: text(1000).min(1) }),
    openInTalk,
  ),
  postInSteps(
    '/zorbel/lecture/material/chat',
    inTalk.extend({ question: text(2000).min(1) }),
    talkAbout,
  ),
];

/** Seconds: most files are read by then, and whoever asked sees at once what is in them. */
const WORTH_WAITING = 4;

function keepMaterial(who: Caller, { bytes, name, form }: Upload) {
  const soul = soulFor(who, Number(form.get('soulId')));
  // This comes before `storeFile`, so a file sent twice is stored once. The query narrows by name
  // and length first, and just the files that are left are read from the disk and compared.
  const known = sameFile(who, soul, bytes, name);
  if (known) return { material: materialRecord(who, known) };
  const kind = formOf(bytes, name);
  const { id: uploadId } = storeFile(who.id, bytes, kind);
  const title = form.get('title')?.trim() || name;
  // `file_name` is cut at 255 exactly as in `sameFile`; cut differently, a file with a longer name
  // would not be recognised when it is sent again.
  const materialId = insert('material', {
    user_id: who.id,
    soul_id: soul.id,
    upload_id: uploadId,
    title: title.slice(0, 255),
    file_name: name.slice(0, 255),
    created_at: now(),
  });
  return { material: materialRecord(who, materialId) };
}

/** Whoever got no answer sends it again, and browsers do so by themselves: it is the one that is there. */
const sameFile = (who: Caller, soul: Soul, bytes: Uint8Array, name: string) =>
  all<{ id: number; path: string }>(
    `select material.id, path from material join upload on upload.id = upload_id
       where material.user_id = ? and soul_id = ? and file_name = ? and bytes = ?`,
    who.id,
    soul.id,
    name.slice(0, 255),
    bytes.length,
  ).find(({ path }) => readFileSync(fileOf(path)).equals(bytes))?.id;

/**
 * The job's fields come from a left join: they are null until somebody has asked for the reading.
 */
type Row = Material & Pick<Job, 'status' | 'progress' | 'error'>;

/** Without the text's structure, which only questions need, and with how far its reading has come. */
const ROWS = `select material.id, title, file_name, summary, key_points, transcription,
    material.created_at, job.status, job.progress, job.error
  from material left join job on job.user_id = material.user_id and job.kind = 'material'
    and job.key = cast(material.id as text)`;

const materialsOf = (who: Caller, soul: Soul) =>
  all<Row>(
    `${ROWS} where material.user_id = ? and soul_id = ? order by material.created_at desc, material.id desc`,
    who.id,
    soul.id,
  ).map(told);

const materialRecord = (who: Caller, materialId: number) =>
  told(
    one<Row>(`${ROWS} where material.user_id = ? and material.id = ?`, who.id, materialId) ??
      refuse(404, '内容不存在', 'This does not exist'),
  );

const LONGEST_TOLD = 60_000; // signs; nobody scrolls through more, but a phone would have to draw them

/**
 * A summary outweighs the job: once it is there, the status is COMPLETED and the progress 100.
 * Otherwise a failed job gives FAILED and 0, any other job PROCESSING with its own progress, and
 * no job an empty status.
 */
function told(row: Row): LectureMaterial {
  const { id, title, file_name, summary, key_points, transcription, status, error } = row;
  const isRead = summary !== null;
  const isFailed = status === 'failed';
  return {
    id,
    kind: 'document',
    title,
    fileName: file_name,
    createdAt: iso(row.created_at),
    status: isRead ? 'COMPLETED' : isFailed ? 'FAILED' : status ? 'PROCESSING' : '',
    progress: isRead ? 100 : isFailed ? 0 : (row.progress ?? 0),
    ...(isRead && {
      summary,
      keyPoints: JSON.parse(key_points ?? '[]'),
      transcription: cut(transcription ?? ''),
    }),
    ...(isFailed && { errorMessage: error ?? undefined }),
  };
}

function cut(text: string) {
  if (text.length <= LONGEST_TOLD) return text;
  return `${text.slice(0, text.lastIndexOf('\n', LONGEST_TOLD))}\n\n……`;
}

const LONGEST_READING = 5 * MINUTE; // forty scanned pages on a busy machine

/**
 * The slow reading comes first and changes nothing in the store; the row is written in the
 * function that is returned at the end.
 */
const readingJob = jobKind(
  'material',
  async ({ materialId }: { materialId: number }, { userId, progress }) => {
    const { upload_id } = own<Material>('material', userId, materialId);
    const { path } = one<{ path: string }>('select path from upload where id = ?', upload_id) ?? {
      path: '',
    };
    // An upload that is gone is told like a damaged file.
    if (!path) refuseUnreadable('damaged');
    // The ending was chosen by `formOf` from the content at the upload, so it can differ from the
    // ending of the person's own file name.
    const form = path.split('.').at(-1)!;
    // Faults of the file come back as a value. A rejection, such as running out of time, is logged
    // and turned into the fault "unfinished", so both end at the same refusal.
    const read = await inThread(
      'read',
      { path: fileOf(path), form: form as Form, folder: join(settings.dataDir, 'reading') },
      { progress, ms: LONGEST_READING },
    ).catch((error: Error) => {
      console.error(`A material could not be read: ${error.message}`);
      return { fault: 'unfinished' as const };
    });
    // These words end up as the job's `error`, which `told` passes on as `errorMessage`.
    if ('fault' in read) refuseUnreadable(read.fault);
    // The four fields are written in one update, so a summary is never there without the blocks
    // that belong to it.
    return () =>
      void update('material', materialId, {
        summary: read.summary,
        key_points: JSON.stringify(read.keyPoints),
        transcription: read.text,
        blocks: JSON.stringify(read.blocks),
      });
  },
);

/** Whoever waits for its reading is told at once that there is nothing left to read. */
function deleteMaterial(who: Caller, { materialId }: { materialId: number }) {
  const { upload_id } = own<Material>('material', who.id, materialId);
  const job = one<Job>(
    "select * from job where user_id = ? and kind = 'material' and key = ?",
    who.id,
    String(materialId),
  );
  // Nothing awaits between here and the deletion of the row. A request that this wakes in
  // `process/start` goes on afterwards, finds no record and answers 404.
  if (job) end(job.id, 'canceled');
  run('delete from job where id = ?', job?.id);
  run('delete from material where id = ?', materialId);
  removeUploads(who.id, 'id = ?', upload_id);
}

interface InTalk {
  materialId: number;
  soulId: number;
}

/** The card and the companion's first question; told twice they stand there once. */
function openInTalk(who: Caller, input: InTalk & { openingText: string }) {
  const { id: materialId, title } = own<Material>('material', who.id, input.materialId);
  const soul = soulFor(who, input.soulId);
  const ref = String(materialId);
  const newest = newestLine(who.id, soul.id);
  // Just the newest line is compared. Once something else has been said, opening the same material
  // again adds the card and the question anew.
  if (newest?.type === InteractionType.FOCUS_LECTURE_OPENING && newest.ref === ref) return;
  const say = (type: number, line: string) =>
    addLine(who, { soul }, { type, role: 'assistant', text: line, ref, shown_at: now() });
  // The card has to come first: the check above looks for the opening question as the newest line.
  say(InteractionType.FOCUS_LECTURE_CONTEXT, lectureCardText(title.trim(), ref));
  say(InteractionType.FOCUS_LECTURE_OPENING, input.openingText);
}

async function talkAbout(who: Caller, { question, ...input }: InTalk & { question: string }) {
  const material = own<Material>('material', who.id, input.materialId);
  const soul = soulFor(who, input.soulId);
  const say = (role: 'user' | 'assistant', line: string) =>
    addLine(
      who,
      { soul },
      {
        type: InteractionType.FOCUS_LECTURE_CHAT,
        role,
        text: line,
        ref: String(material.id),
        shown_at: now(),
      },
    );
  // Stored before the answer is awaited, so the question stays in the talk even if no answer can
  // be made.
  say('user', question);
  const reply = await answerAbout(material, question, {
    soul,
    userId: who.id,
    language: who.language,
  });
  say('assistant', reply);
  return { reply };
}
