/**
 * Builds the database as a list of SQL steps, where the place in the list is the order in which
 * they apply. The first step creates its tables only where they don't exist, because older
 * databases have them already; later ones use plain create and alter statements, which fail if run
 * twice on the same database. Some steps also mend stored rows, and find them by their old
 * content, so rows that differ stay as they are. The two column definitions at the top are pasted
 * into the steps, which makes them part of steps that have already run.
 */
const ID = 'id integer primary key autoincrement';
/**
 * For rows that go when their user goes; SQLite sees to that only on connections with foreign keys
 * switched on. Tables where the user may be null spell the column out instead: a session outlives
 * its deleted account, and the house's own companions belong to nobody. SQLite makes no index for
 * such a reference, so a new table with this column needs one that begins with user_id, or
 * deleting a user scans it whole. Changing this text or the one above would alter old steps, and
 * new databases would then differ from those in use.
 */
const OWNER = 'user_id integer not null references user on delete cascade';

/**
 * The steps that lead from an empty database to today's, in order. People's data have gone some of
 * them already: a new step goes to the end, and none is ever changed.
 *
 * Times are epoch ms, days are "YYYY-MM-DD" in the user's zone, flags are 0 and 1.
 */
export const steps: readonly string[] = [
  // Databases from before the steps were counted have all of this.
  `
create table if not exists user (${ID}, account text not null unique, nickname text not null default '',
  avatar text, age text, gender text, setting text, invite_code text not null unique,
  invited_by integer, endorphin integer not null default 0 check (endorphin >= 0),
  timezone text not null, locale text, ai_key blob, ai_key_mask text, wechat text,
  greeting_id integer, greeted_at integer, created_at integer not null);
create table if not exists session (token_hash text primary key,
  user_id integer references user on delete set null, device_id text, push_token text unique,
  push_enabled integer, presence text, presence_at integer,
  created_at integer not null, seen_at integer not null);
create table if not exists code (owner text primary key, tries integer not null default 0,
  sent integer not null default 1, sent_since integer not null, used_by text, payload text,
  created_at integer not null, expires_at integer not null);

create table if not exists soul (${ID}, user_id integer references user on delete cascade,
  template_key text, import_id text unique, nickname text not null, gender text, age integer,
  relation text, avatar text, avatar_video text, intro text, language text, sound text,
  user_name text, user_gender text, user_age integer, user_setting text, lorebook text,
  favor integer not null default 0 check (favor >= 0),
  created_at integer not null, deleted_at integer);
create unique index if not exists soul_template on soul (user_id, template_key)
  where deleted_at is null;
create table if not exists target (${ID}, ${OWNER}, target text not null,
  created_at integer not null, deleted_at integer);
create table if not exists target_media (soul_id integer not null,
  target_id integer not null references target on delete cascade, preview text, video text,
  primary key (soul_id, target_id));

create table if not exists task (${ID}, ${OWNER}, soul_id integer not null, target text,
  target_id integer, plan_log_id integer, sound text, duration integer not null, mode integer,
  timer_mode text not null, platform text, device_id text, started_at integer not null,
  rested integer not null default 0, rest_from integer, rest_granted integer, ended_at integer,
  ended_by text, result integer, seconds integer, seconds_told integer, favor_change integer, endorphin integer,
  last_chat text, gift text, chat_log text, quality integer, note text, note_reply text,
  repaired_at integer);
create unique index if not exists task_running on task (user_id) where ended_at is null;
create index if not exists task_ended on task (user_id, ended_at);
create table if not exists ledger (${OWNER}, reason text not null, ref text not null,
  amount integer not null, created_at integer not null, primary key (user_id, reason, ref));
create table if not exists line (${ID}, ${OWNER}, soul_id integer not null, type integer not null,
  role text not null, text text not null, language text, task_id integer, task_target text,
  ref text, gift text, shown_at integer, voiced_at integer, created_at integer not null);
create index if not exists line_shown on line (user_id, soul_id, shown_at, id);

create table if not exists upload (${ID}, ${OWNER}, path text not null unique, mime text not null,
  bytes integer not null, resource_type integer, name text, created_at integer not null);
create table if not exists voice (${ID}, ${OWNER}, name text not null,
  speakerid text not null unique, input_language text, slot_id text,
  kept integer not null default 0, created_at integer not null, deleted_at integer);
create unique index if not exists voice_in_slot on voice (user_id, slot_id)
  where slot_id is not null and deleted_at is null;
create table if not exists voice_slot (${ID}, ${OWNER}, name text not null);

create table if not exists goal (${ID}, ${OWNER}, title text not null, description text,
  target_date text, current_status text, allow_barrage integer not null,
  created_at integer not null);
create table if not exists plan_rule (${ID}, ${OWNER}, type integer not null,
  soul_id integer not null, target_id integer, remind_subject text, date text not null,
  time text not null, repeating_pattern integer not null, day_of_week text,
  goal_id integer references goal on delete set null, progress_mode text, target_value real,
  progress_unit text, step_value real, plans_from text not null,
  created_at integer not null, deleted_at integer);
create index if not exists plan_rule_user on plan_rule (user_id);
create table if not exists plan_log (${ID}, rule_id integer not null references plan_rule on delete cascade,
  date text not null, result integer not null default 2, current_value real not null default 0,
  progress_mode text, target_value real, progress_unit text, step_value real, chat_text text,
  completed_at integer, updated_at integer not null, unique (rule_id, date));
create table if not exists plan_step (${ID}, plan_log_id integer not null references plan_log on delete cascade,
  key text not null, source text not null, delta real not null, value_after real not null,
  answer text, created_at integer not null, unique (plan_log_id, key));

create table if not exists job (id text primary key, ${OWNER}, kind text not null, key text,
  status text not null, progress integer not null default 0, input text, result text, error text,
  tries integer not null default 0, run_at integer not null, created_at integer not null,
  updated_at integer not null, unique (user_id, kind, key));
create index if not exists job_open on job (run_at) where status in ('queued', 'retry_wait');

create table if not exists material (${ID}, ${OWNER}, soul_id integer, upload_id integer not null,
  title text not null, file_name text not null, summary text, key_points text, transcription text,
  created_at integer not null);
create table if not exists exam (${ID}, material_id integer not null references material on delete cascade,
  questions text, answers text, score integer, submitted_at integer, created_at integer not null);
create table if not exists wrong_question (${ID},
  material_id integer not null references material on delete cascade, hash text not null,
  question text not null, selected integer not null, wrong_count integer not null,
  correct_count integer not null, status text not null, updated_at integer not null,
  unique (material_id, hash));
create table if not exists diary (${ID}, ${OWNER}, soul_id integer not null, date text not null,
  type integer not null, text text not null, paid text, created_at integer not null,
  unique (user_id, soul_id, date, type));
create table if not exists seat (${ID}, ${OWNER}, soul_id integer not null,
  room_no integer not null, deposit integer not null, starts_on text not null,
  qualified_days integer not null default 0, settled_to text, outcome text, ended_at integer,
  created_at integer not null);
create unique index if not exists seat_room on seat (room_no) where ended_at is null;
create unique index if not exists seat_user on seat (user_id) where ended_at is null;
create table if not exists handover (${OWNER}, soul_id integer not null, round integer not null,
  state text not null, asked integer not null default 0, talk_from integer, returned_at integer,
  primary key (user_id, soul_id));
create table if not exists event (id text primary key,
  user_id integer references user on delete cascade, name text not null, body text,
  created_at integer not null);

-- Ids of people, companions and voices begin at 10001; below them stand those of the house.
insert into sqlite_sequence (name, seq) select column1, 10000 from (values ('user'), ('soul'), ('voice'))
  where not exists (select 1 from sqlite_sequence where name = column1);
insert or ignore into soul (id, template_key, nickname, intro, created_at)
  values (5000, 'goal_creator', '小Zorbel', '', 0);
`,
  // Zorbel tells about himself in his own words, also to those who know him already.
  `
update soul set intro = '一颗会发光的小种子，头顶一片叶子，住在圆窗后面。窗边的藤蔓是它的钟，灯亮着，就是有人在忙。话不多，怕痒，特别会陪人坐着。'
  where template_key = 'default_companion' and intro = '住在圆窗后面的小家伙，窗台上的藤蔓是它的钟，亮着的灯表示有人在认真做事。话不多，却总在；喜欢把大事拆成小步，也会为你走完的每一步高兴。';
update soul set intro = 'A little seed with a light inside and a leaf on top. Lives behind a round window, tells time by the vine, and turns the lamp on when somebody’s busy. Ticklish, not much of a talker, great at sitting next to you.'
  where template_key = 'default_companion' and intro = 'Lives behind a round window, where a vine is the clock and a lit lamp means that someone is at work. Says little, is always there, likes to cut big things into small steps and is glad about each one you take.';
`,
  // Plans remind at their time.
  `
create table reminder (looked_at integer not null);
create table notification (${ID}, ${OWNER}, push_token text not null, body text not null,
  created_at integer not null);
`,
  // A material is read once: its structure, from which points, answers and exams are made.
  `
alter table material add column blocks text;
create index material_user on material (user_id, soul_id);
`,
  // No letter repeats the ones before it.
  'alter table diary add column pieces text;',
  // Companions' rooms stay as they were left, and open for whoever has just been let in.
  `
create table room (${OWNER}, soul_id integer not null, visits integer not null, left_as text,
  primary key (user_id, soul_id));
create table room_launch (secret text primary key,
  session text not null references session on delete cascade, ${OWNER}, soul_id integer not null,
  entered integer not null default 0, launched_at integer not null);
`,
  // A study week is kept by the clocks under which it was begun.
  `
alter table seat add column zone text not null default '';
update seat set zone = (select timezone from user where id = user_id);
`,
  // Whoever looks back on thousands of sessions finds those with one companion at once.
  'create index task_with on task (user_id, soul_id, ended_at);',
  // "25:00" could be typed into a goal's draft; no clock ever shows it, and no reminder came any more.
  "update plan_rule set time = '20:00:00' where time(time) is null;",
  // Whoever has thousands of sessions and lines waits for none of them. The first index holds all that is
  // told of a session's time.
  `
create index task_focus on task (user_id, ended_at, seconds, soul_id, target) where result = 0;
create index task_planned on task (plan_log_id) where plan_log_id is not null;
create index line_made on line (user_id, created_at);
create index line_in_task on line (task_id, user_id);
create index line_kind on line (user_id, soul_id, type);
create index line_voiced on line (user_id, voiced_at) where voiced_at is not null;
`,
  // Nor does whoever deletes something, or signs in, wait for what belongs to others.
  `
create index soul_user on soul (user_id);
create index session_user on session (user_id);
create index session_device on session (device_id);
create index upload_user on upload (user_id);
create index voice_user on voice (user_id);
create index voice_slot_user on voice_slot (user_id);
create index goal_user on goal (user_id);
create index plan_rule_goal on plan_rule (goal_id);
create index target_user on target (user_id);
create index target_media_target on target_media (target_id);
create index seat_person on seat (user_id);
create index event_user on event (user_id);
create index notification_user on notification (user_id);
create index notification_phone on notification (push_token);
create index room_launch_user on room_launch (user_id);
create index room_launch_session on room_launch (session);
create index exam_material on exam (material_id);
`,
  // Nobody ever wrote or read these.
  'alter table code drop column payload; alter table handover drop column returned_at;',
];
