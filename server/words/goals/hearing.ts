import type { GoalMessage } from '@/core/api/goals';
import { dayOf, localTime, now } from '../../clock';
import type { Soul } from '../../companions';
import { minutesOf } from './days';
import type { Tongue } from './knowledge';
import { talkOf } from './talk';

/** A talk in which somebody plans a goal with a companion. */
export interface GoalTalk {
  userId: number;
  soul: Soul;
  language: string;
  zone: string;
  messages: GoalMessage[];
}

/** Characters of a message. Dates are looked for from each of them on: a file of "一一一" would halt us. */
const READ_AT_MOST = 1000;

/** What our own writer makes of it. */
export function hear({ messages, language, zone }: GoalTalk) {
  const by = (role: GoalMessage['role']) => messages.filter((message) => message.role === role);
  const texts = by('user').map(({ content }) => content.slice(0, READ_AT_MOST));
  const tongue = tongueOf(texts, language);
  const written = texts.map((text) => (tongue === 'chinese' ? closed(text) : text));
  const days = by('user').map((message) => dayWritten(message, zone));
  const [today = '', time = ''] = localTime(now(), zone).split(' ');
  return {
    talk: talkOf(written, tongue, today, days),
    tongue,
    today,
    /** Minutes of the day. */
    minute: minutesOf(time),
    saidBefore: by('assistant').map(({ content }) => content),
  };
}

/** No later than today, whatever the phone's clock says. */
export const dayWritten = ({ at = now() }: GoalMessage, zone: string) =>
  dayOf(Math.min(at, now()), zone);

/** "45 分钟" is read like "45分钟". */
const closed = (text: string) =>
  text.replace(/(?<=[\p{Script=Han}\d]) +(?=[\p{Script=Han}\d])/gu, '');

/** Whoever writes Chinese in an English app is answered in Chinese, and the other way round. */
function tongueOf(written: string[], language: string): Tongue {
  const all = written.join(' ');
  const isJapanese = language.startsWith('ja') || /[\u3040-\u30ff]/.test(all);
  if (/\p{Script=Han}/u.test(all)) return isJapanese ? 'english' : 'chinese';
  const words = all.match(/[a-z]{2,}/gi)?.length ?? 0;
  return words < 3 && language.startsWith('zh') ? 'chinese' : 'english';
}
