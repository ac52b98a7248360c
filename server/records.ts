/*
 * Answers the three calls that list a person's ended sessions, page by page. All go through one
 * query that joins each session to its companion; they differ in an extra condition and in the
 * function that shapes a row for the app. Names and times depend on the caller's language and
 * zone, so they are filled in after the rows are read.
 */
import type { z } from 'zod';
import type { FocusTask, GiftRecord } from '@/core/api/statistics';
import type { Page } from '@/core/api/wire';
import { wholeMinutes } from '@/rules/minutes';
import { localTime } from './clock';
import { nameIn } from './default-companion';
import { type Caller, post } from './http';
import { optionalId, page } from './input';
import { all, one } from './store';
import type { Task } from './tasks';

const records = page.extend({ soulId: optionalId });
type RecordsInput = z.output<typeof records>;
type Record = Task & { nickname: string; avatar: string | null };

export const focusRecords = [
  post('/zorbel/task/list', records, (who, input) => list(who, input, '', focusTask)),
  post('/zorbel/task/listFavorChange', records, (who, input) => list(who, input, '', focusTask)),
  post('/zorbel/task/listGift', records, (who, input) =>
    list(who, input, "and result = 0 and gift <> ''", giftRecord),
  ),
];

/** Repaired failures are gone, and a start that failed on the phone never was a session. */
export const SHOWN =
  'ended_at is not null and repaired_at is null and (result = 0 or seconds >= 5)';

function list<T>(
  who: Caller,
  { soulId, pageIndex, pageSize }: RecordsInput,
  more: string,
  record: (task: Record, zone: string) => T,
): Page<T> {
  // Both queries below share this text, so the total counts the same rows that are paged. A soulId
  // of null lifts the condition on the companion. What comes in as more is pasted in as SQL, so it
  // must stay fixed text from this code.
  const wanted = `from task join soul on soul.id = soul_id
    where task.user_id = ?1 and (?2 is null or soul_id = ?2) and ${SHOWN} ${more}`;
  // The id settles ties between sessions that ended at the same moment, which keeps the order the
  // same from page to page. Page 3 with 20 rows skips (3 - 1) * 20 = 40.
  const rows = all<Record>(
    `select task.*, nickname, avatar ${wanted} order by ended_at desc, task.id desc limit ?3 offset ?4`,
    who.id,
    soulId,
    pageSize,
    (pageIndex - 1) * pageSize,
  );
  const { total } = one<{ total: number }>(`select count(*) as total ${wanted}`, who.id, soulId)!;
  const named = rows.map((row) => ({
    ...row,
    nickname: nameIn(who.language, row.soul_id, row.nickname),
  }));
  return { data: named.map((row) => record(row, who.zone)), pageSize, total };
}

const focusTask = (task: Record, zone: string): FocusTask => ({
  id: task.id,
  result: task.result!,
  createTime: localTime(task.started_at, zone),
  target: task.target ?? '',
  duration: task.duration,
  actualDurationSecond: task.seconds!,
  actualDurationMinute: wholeMinutes(task.seconds!),
  favorChange: task.favor_change!,
  lastChat: task.last_chat ?? '',
  completionQualityScore: task.quality,
  reviewNote: task.note,
  reviewReply: task.note_reply,
  soulId: task.soul_id,
  soulNickname: task.nickname,
  soulAvatar: task.avatar ?? '',
});

/**
 * The gift can't be null here: in SQL, null <> '' isn't true, so the condition of listGift drops
 * such rows. SHOWN does the same for ended_at.
 */
const giftRecord = (task: Record, zone: string): GiftRecord => ({
  id: task.id,
  gift: task.gift!,
  soulNickname: task.nickname,
  soulAvatar: task.avatar ?? '',
  createTime: localTime(task.ended_at!, zone),
  updateTime: localTime(task.ended_at!, zone),
});
