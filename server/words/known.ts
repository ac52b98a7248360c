import { DAY, dayOf, localTime, now } from '../clock';
import type { Soul } from '../companions';
import { all, one } from '../store';
import type { Task } from '../tasks';
import { characterOf } from './characters';
import { luggageOf } from './lore';
import { zoneOf } from './user-days';

const TALK = 12; // lines
const SAID = 10;
const SESSIONS = 5;
const LONGEST = 300; // characters of a line that go along with every call

/**
 * What a companion knows whatever happens. It stands first in a prompt and changes least, so that
 * a service may remember the beginning from one call to the next.
 */
export function knownTo(soul: Soul, userId: number, answering = false) {
  const user = one<{ nickname: string; setting: string | null }>(
    'select nickname, setting from user where id = ?',
    userId,
  );
  const zone = zoneOf(userId);
  const talk = talkOf(soul, userId, answering);
  const [greeting] = luggageOf(soul).greetings;
  const inTalk = new Set(talk.map(({ id }) => id));
  return {
    companion: {
      name: soul.nickname,
      gender: soul.gender,
      age: soul.age,
      character: soul.intro,
      relationToUser: soul.relation,
      greeting: greeting && cut(greeting),
      ...characterOf(soul),
    },
    user: {
      calledByCompanion: soul.user_name || user?.nickname,
      gender: soul.user_gender,
      age: soul.user_age,
      aboutThem: [soul.user_setting, user?.setting].filter(Boolean).join('\n'),
    },
    lastSessions: lastSessions(soul, userId, zone),
    talk: talk.map(
      ({ role, text, shown_at }) =>
        `${whenOf(shown_at, zone)}, ${role === 'user' ? 'user' : 'you'}: ${cut(text)}`,
    ),
    said: otherLines(soul, userId, inTalk),
  };
}

interface Said {
  id: number;
  role: string;
  text: string;
  shown_at: number;
}

/** Oldest first. What is answered now is told apart from it. */
function talkOf(soul: Soul, userId: number, answering: boolean) {
  const lines = all<Said>(
    `select id, role, text, shown_at from line
       where user_id = ? and soul_id = ? and shown_at > 0 and text <> ''
       order by shown_at desc, id desc limit ?`,
    userId,
    soul.id,
    TALK + 1,
  );
  return lines.slice(answering && lines[0]?.role === 'user' ? 1 : 0, TALK).reverse();
}

/** What the companion said elsewhere, at home for one, or has ready for later. */
const otherLines = (soul: Soul, userId: number, inTalk: Set<number>) =>
  all<Said>(
    `select id, text from line where user_id = ? and soul_id = ? and role = 'assistant'
       and text <> '' order by id desc limit ?`,
    userId,
    soul.id,
    TALK + SAID,
  )
    .filter(({ id }) => !inTalk.has(id))
    .slice(0, SAID)
    .map(({ text }) => cut(text));

const lastSessions = (soul: Soul, userId: number, zone: string) =>
  all<Task>(
    `select * from task where user_id = ? and ended_at is not null and seconds >= 60
       order by ended_at desc limit ?`,
    userId,
    SESSIONS,
  ).map((task) =>
    [
      `${whenOf(task.ended_at!, zone)}: ${Math.floor(task.seconds! / 60)} minutes`,
      task.target && `on "${cut(task.target)}"`,
      task.result === 0 ? 'finished' : 'stopped early',
      task.soul_id !== soul.id && 'with another companion',
      task.note && `their note: "${cut(task.note)}"`,
    ]
      .filter(Boolean)
      .join(', '),
  );

const cut = (text: string) => (text.length > LONGEST ? `${text.slice(0, LONGEST)}…` : text);

/** "today 21:10", "Monday 09:05", "12 days ago": a word of yesterday is none of today. */
function whenOf(time: number, zone: string) {
  const day = dayOf(time, zone);
  const daysAgo = (Date.parse(dayOf(now(), zone)) - Date.parse(day)) / DAY;
  const hour = localTime(time, zone).slice(11, 16);
  if (daysAgo < 2) return `${daysAgo < 1 ? 'today' : 'yesterday'} ${hour}`;
  return daysAgo < 7 ? `${weekday(day)} ${hour}` : `${daysAgo} days ago`;
}

export const weekday = (day: string) =>
  new Intl.DateTimeFormat('en', { weekday: 'long', timeZone: 'UTC' }).format(Date.parse(day));
