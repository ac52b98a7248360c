import { localTime, now } from '../clock';
import { weekday } from './known';
import { listenerOf, type Moment, type Situation } from './situation';
import { zoneOf } from './user-days';

/** What is true right now, in words that mean something to somebody who wasn't there. */
export function momentTold(moment: Omit<Moment, 'occasion'>, { words, circumstances }: Situation) {
  const { task, restMinutes } = moment;
  const is = (...facts: string[]) => facts.every((fact) => circumstances.has(fact));
  const [day, time] = localTime(now(), zoneOf(listenerOf(moment))).split(' ');
  const sentences: [unknown, string][] = [
    [true, `${weekday(day!)}, ${time!.slice(0, 5)}.`],
    [is('first'), 'They have never finished a session yet.'],
    [is('again'), 'They already finished one today.'],
    [words.streak, `${words.streak} days in a row.`],
    [is('running'), `A session of ${words.planned} runs.`],
    [task?.result === 0, `The session of ${words.planned} is finished.`],
    [task?.result === 1, `The session of ${words.planned} ended early.`],
    [words.done, `${words.done} done.`],
    [is('over'), 'The planned time is over.'],
    [is('rested'), 'They took a rest in between.'],
    [is('left'), 'They left the app for a while and came back.'],
    [is('stuck'), 'They said that they were stuck.'],
    [is('tired'), 'They said that they were tired.'],
    [words.earned, `${words.earned} of rest are theirs to take.`],
    [restMinutes, `The rest lasts ${words.rest}.`],
    [task?.quality, `They gave it ${task?.quality} of 5.`],
    [words.time, `Together in ${words.period}: ${words.time}.`],
    [is('absent'), `No session together in ${words.period}.`],
  ];
  return sentences.flatMap(([isTrue, sentence]) => (isTrue ? [sentence] : [])).join(' ');
}
