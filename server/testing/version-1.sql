PRAGMA foreign_keys=OFF;
BEGIN TRANSACTION;
CREATE TABLE user (id integer primary key autoincrement, account text not null unique, nickname text not null default '',
  avatar text, age text, gender text, setting text, invite_code text not null unique,
  invited_by integer, endorphin integer not null default 0 check (endorphin >= 0),
  timezone text not null, locale text, ai_key blob, ai_key_mask text, wechat text,
  greeting_id integer, greeted_at integer, created_at integer not null);
INSERT INTO user VALUES(10001,'ada@example.com','',NULL,NULL,NULL,NULL,'ZBZ5HC9B',NULL,5,'Asia/Shanghai','zh-CN',NULL,NULL,NULL,NULL,NULL,1798796861154);
CREATE TABLE session (token_hash text primary key,
  user_id integer references user on delete set null, device_id text, push_token text unique,
  push_enabled integer, presence text, presence_at integer,
  created_at integer not null, seen_at integer not null);
CREATE TABLE code (owner text primary key, tries integer not null default 0,
  sent integer not null default 1, sent_since integer not null, used_by text, payload text,
  created_at integer not null, expires_at integer not null);
CREATE TABLE soul (id integer primary key autoincrement, user_id integer references user on delete cascade,
  template_key text, import_id text unique, nickname text not null, gender text, age integer,
  relation text, avatar text, avatar_video text, intro text, language text, sound text,
  user_name text, user_gender text, user_age integer, user_setting text, lorebook text,
  favor integer not null default 0 check (favor >= 0),
  created_at integer not null, deleted_at integer);
INSERT INTO soul VALUES(5000,NULL,'goal_creator',NULL,'小Zorbel',NULL,NULL,NULL,NULL,NULL,'',NULL,NULL,NULL,NULL,NULL,NULL,NULL,0,0,NULL);
INSERT INTO soul VALUES(10001,10001,'default_companion',NULL,'小Zorbel','未知',NULL,'伙伴','__local_zorbel_avatar__','__local_zorbel_avatar_video__','住在圆窗后面的小家伙，窗台上的藤蔓是它的钟，亮着的灯表示有人在认真做事。话不多，却总在；喜欢把大事拆成小步，也会为你走完的每一步高兴。','cn',NULL,NULL,NULL,NULL,NULL,NULL,1,1798796861154,NULL);
CREATE TABLE target (id integer primary key autoincrement, user_id integer not null references user on delete cascade, target text not null,
  created_at integer not null, deleted_at integer);
CREATE TABLE target_media (soul_id integer not null,
  target_id integer not null references target on delete cascade, preview text, video text,
  primary key (soul_id, target_id));
CREATE TABLE task (id integer primary key autoincrement, user_id integer not null references user on delete cascade, soul_id integer not null, target text,
  target_id integer, plan_log_id integer, sound text, duration integer not null, mode integer,
  timer_mode text not null, platform text, device_id text, started_at integer not null,
  rested integer not null default 0, rest_from integer, rest_granted integer, ended_at integer,
  ended_by text, result integer, seconds integer, seconds_told integer, favor_change integer, endorphin integer,
  last_chat text, gift text, chat_log text, quality integer, note text, note_reply text,
  repaired_at integer);
INSERT INTO task VALUES(1,10001,10001,'Read',NULL,NULL,'',25,0,'1','android','',1798796861177,0,NULL,NULL,1798798361177,'',0,1500,1500,1,5,'1',NULL,NULL,NULL,NULL,NULL,NULL);
CREATE TABLE ledger (user_id integer not null references user on delete cascade, reason text not null, ref text not null,
  amount integer not null, created_at integer not null, primary key (user_id, reason, ref));
INSERT INTO ledger VALUES(10001,'focus','1',5,1798798361186);
CREATE TABLE line (id integer primary key autoincrement, user_id integer not null references user on delete cascade, soul_id integer not null, type integer not null,
  role text not null, text text not null, language text, task_id integer, task_target text,
  ref text, gift text, shown_at integer, voiced_at integer, created_at integer not null);
INSERT INTO line VALUES(1,10001,10001,300,'assistant','喝口水吧，就一口。','zh-CN',NULL,NULL,NULL,NULL,1798798361198,NULL,1798798361198);
CREATE TABLE upload (id integer primary key autoincrement, user_id integer not null references user on delete cascade, path text not null unique, mime text not null,
  bytes integer not null, resource_type integer, name text, created_at integer not null);
CREATE TABLE voice (id integer primary key autoincrement, user_id integer not null references user on delete cascade, name text not null,
  speakerid text not null unique, input_language text, slot_id text,
  kept integer not null default 0, created_at integer not null, deleted_at integer);
CREATE TABLE voice_slot (id integer primary key autoincrement, user_id integer not null references user on delete cascade, name text not null);
INSERT INTO voice_slot VALUES(1,10001,'');
CREATE TABLE goal (id integer primary key autoincrement, user_id integer not null references user on delete cascade, title text not null, description text,
  target_date text, current_status text, allow_barrage integer not null,
  created_at integer not null);
CREATE TABLE plan_rule (id integer primary key autoincrement, user_id integer not null references user on delete cascade, type integer not null,
  soul_id integer not null, target_id integer, remind_subject text, date text not null,
  time text not null, repeating_pattern integer not null, day_of_week text,
  goal_id integer references goal on delete set null, progress_mode text, target_value real,
  progress_unit text, step_value real, plans_from text not null,
  created_at integer not null, deleted_at integer);
CREATE TABLE plan_log (id integer primary key autoincrement, rule_id integer not null references plan_rule on delete cascade,
  date text not null, result integer not null default 2, current_value real not null default 0,
  progress_mode text, target_value real, progress_unit text, step_value real, chat_text text,
  completed_at integer, updated_at integer not null, unique (rule_id, date));
CREATE TABLE plan_step (id integer primary key autoincrement, plan_log_id integer not null references plan_log on delete cascade,
  key text not null, source text not null, delta real not null, value_after real not null,
  answer text, created_at integer not null, unique (plan_log_id, key));
CREATE TABLE job (id text primary key, user_id integer not null references user on delete cascade, kind text not null, key text,
  status text not null, progress integer not null default 0, input text, result text, error text,
  tries integer not null default 0, run_at integer not null, created_at integer not null,
  updated_at integer not null, unique (user_id, kind, key));
CREATE TABLE material (id integer primary key autoincrement, user_id integer not null references user on delete cascade, soul_id integer, upload_id integer not null,
  title text not null, file_name text not null, summary text, key_points text, transcription text,
  created_at integer not null);
CREATE TABLE exam (id integer primary key autoincrement, material_id integer not null references material on delete cascade,
  questions text, answers text, score integer, submitted_at integer, created_at integer not null);
CREATE TABLE wrong_question (id integer primary key autoincrement,
  material_id integer not null references material on delete cascade, hash text not null,
  question text not null, selected integer not null, wrong_count integer not null,
  correct_count integer not null, status text not null, updated_at integer not null,
  unique (material_id, hash));
CREATE TABLE diary (id integer primary key autoincrement, user_id integer not null references user on delete cascade, soul_id integer not null, date text not null,
  type integer not null, text text not null, paid text, created_at integer not null,
  unique (user_id, soul_id, date, type));
CREATE TABLE seat (id integer primary key autoincrement, user_id integer not null references user on delete cascade, soul_id integer not null,
  room_no integer not null, deposit integer not null, starts_on text not null,
  qualified_days integer not null default 0, settled_to text, outcome text, ended_at integer,
  created_at integer not null);
CREATE TABLE handover (user_id integer not null references user on delete cascade, soul_id integer not null, round integer not null,
  state text not null, asked integer not null default 0, talk_from integer, returned_at integer,
  primary key (user_id, soul_id));
CREATE TABLE event (id text primary key,
  user_id integer references user on delete cascade, name text not null, body text,
  created_at integer not null);
DELETE FROM sqlite_sequence;
INSERT INTO sqlite_sequence VALUES('user',10001);
INSERT INTO sqlite_sequence VALUES('soul',10001);
INSERT INTO sqlite_sequence VALUES('voice',10000);
INSERT INTO sqlite_sequence VALUES('voice_slot',1);
INSERT INTO sqlite_sequence VALUES('task',1);
INSERT INTO sqlite_sequence VALUES('line',1);
CREATE UNIQUE INDEX soul_template on soul (user_id, template_key)
  where deleted_at is null;
CREATE UNIQUE INDEX task_running on task (user_id) where ended_at is null;
CREATE INDEX task_ended on task (user_id, ended_at);
CREATE INDEX line_shown on line (user_id, soul_id, shown_at, id);
CREATE UNIQUE INDEX voice_in_slot on voice (user_id, slot_id)
  where slot_id is not null and deleted_at is null;
CREATE INDEX plan_rule_user on plan_rule (user_id);
CREATE INDEX job_open on job (run_at) where status in ('queued', 'retry_wait');
CREATE UNIQUE INDEX seat_room on seat (room_no) where ended_at is null;
CREATE UNIQUE INDEX seat_user on seat (user_id) where ended_at is null;
COMMIT;
