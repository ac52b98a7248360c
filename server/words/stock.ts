import { EventEmitter, once } from 'node:events';
import { InteractionType as At } from '@/rules/moments';
import { HOUR, now, SECOND, within } from '../clock';
import { one } from '../store';
import { LINE } from './lines';
import { momentTold } from './moment-told';
import { linesFor, occasionOf } from './occasions';
import { listenerOf, type Moment, type Situation } from './situation';
import { spoken } from './spoken';
import { streamWithModel, type Writing } from './with-model';
import { examples } from './writer';

/** Lines of one occasion: what a model calls them, and how many it writes at a time. */
type Wanted = [occasion: number, name: string, count: number];

/**
 * Most of these moments never come, or leave no time to ask. So a model writes the lines for all
 * of them at once: those around a start while people are still at home, those of a session when it
 * begins. What is needed first stands first.
 */
const batches: Record<'before' | 'during', Wanted[]> = {
  before: [
    [At.HOME_POKE, 'home', 3],
    [At.ZORBEL_OPENING_SCENE, 'opening', 1],
    [At.ZORBEL_POKE_BEFORE_START, 'ready', 2],
    [At.ZORBEL_CLICK_START, 'start', 1],
  ],
  during: [
    [At.ZORBEL_CLICK_ABORT_AFTER_START, 'stopping', 1],
    [At.ZORBEL_POKE_AFTER_START, 'tap', 2],
    [At.ZORBEL_MINIMIZE_APP_AFTER_START, 'leaving', 1],
    [At.ZORBEL_FAILURE_ENCOURAGE, 'stopped', 1],
  ],
};

interface Stock {
  lines: Map<number, string[]>;
  isWriting: boolean;
  /** Tells "line" whenever one has come, and at the end. */
  news: EventEmitter;
  until: number;
}
const stocks = new Map<string, Stock>();

/** A start line fetched ahead is about a task that is known, and so it's written by itself. */
const batchOf = ({ occasion, ahead }: Moment) =>
  (['before', 'during'] as const).find(
    (name) =>
      batches[name].some(([wanted]) => wanted === occasion) &&
      !(occasion === At.ZORBEL_CLICK_START && ahead),
  );

export const isStocked = (moment: Moment) => Boolean(batchOf(moment));

export async function lineFromStock(moment: Moment, situation: Situation, patienceMs: number) {
  const batch = batchOf(moment)!;
  const stock = stockFor(moment, batch);
  const take = () => stock.lines.get(Number(moment.occasion))?.shift();
  let line = take();
  if (!line && !stock.isWriting) {
    fill(stock, batches[batch], moment, situation).catch(console.error);
  }

  const end = now() + Math.min(patienceMs, moment.ahead ? 6 * SECOND : 2.5 * SECOND);
  while (!line && stock.isWriting && now() < end) {
    await within(once(stock.news, 'line'), end);
    line = take();
  }
  return line;
}

/** A new session, another language or a companion that was changed makes new lines. */
function stockFor(moment: Moment, batch: keyof typeof batches): Stock {
  const { soul, language, task } = moment;
  const userId = listenerOf(moment);
  const { favor: _, ...person } = soul;
  const session = batch === 'during' ? task?.id : lastSession(userId);
  const key = JSON.stringify([batch, userId, session, language, person]);
  for (const [old, { until }] of stocks) if (until < now()) stocks.delete(old);
  const stock = stocks.get(key) ?? {
    lines: new Map(),
    isWriting: false,
    news: new EventEmitter(),
    until: now() + LIFE[batch],
  };
  stocks.set(key, stock);
  return stock;
}

/** What was written in the morning is none for the evening. */
const LIFE = { before: HOUR, during: 24 * HOUR };

const lastSession = (userId: number) =>
  one<{ id: number }>(
    'select id from task where user_id = ? and ended_at is not null order by ended_at desc limit 1',
    userId,
  )?.id;

/** Whatever a broken answer held is kept. */
async function fill(stock: Stock, batch: Wanted[], moment: Moment, situation: Situation) {
  const missing = batch.filter(([occasion]) => !stock.lines.get(occasion)?.length);
  const keep = (line: string) => {
    const [, name, words = ''] = /^\W*([a-z]+)[^:：]*[:：]\s*(.+)$/i.exec(line) ?? [];
    const [occasion] = missing.find(([, known]) => known === name?.toLowerCase()) ?? [];
    const { language, soul } = moment;
    const { text } = spoken(words, 'whole', { language, name: soul.nickname, limit: LINE });
    if (!occasion || !text) return;
    stock.lines.set(occasion, [...(stock.lines.get(occasion) ?? []), text]);
    stock.news.emit('line');
  };

  stock.isWriting = true;
  try {
    let lines: string[] = [];
    let kept = 0;
    for await (const text of streamWithModel(orderOf(missing, moment, situation), () => '')) {
      if (text) lines = text.split(/\n+/);
      // The last one may still grow.
      for (; kept < lines.length - 1; kept++) keep(lines[kept]!);
    }
    if (lines[kept]) keep(lines[kept]!);
  } finally {
    stock.isWriting = false;
    stock.news.emit('line');
  }
}

function orderOf(missing: Wanted[], moment: Moment, situation: Situation): Writing {
  const { soul, language, target } = moment;
  const moments = missing.map(
    ([occasion, name, count]) =>
      `${name} (${count === 1 ? 'one line' : `${count} lines`}): ${occasionOf(occasion).scene}`,
  );
  return {
    userId: listenerOf(moment),
    soul,
    language,
    urgency: 'soon',
    paragraphs: true,
    limit: missing.reduce((sum, [, , count]) => sum + count, 0) * LINE,
    moment: `You write lines for moments that may come. Each stands in a line of its own, begins with the name of its moment and a colon, and is unlike the others:
${moments.join('\n')}
They are heard at a later time, so speak of no minutes and no hour.`,
    data: {
      examples: Object.fromEntries(
        missing.map(([occasion, name]) => [
          name,
          examples(linesFor({ soul, occasion }, situation.chinese), situation, 2),
        ]),
      ),
      task: target,
      now: momentTold(moment, situation),
    },
  };
}
