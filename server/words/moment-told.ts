/*
 * Turns the facts of a moment into one line of short English sentences. Each possible sentence
 * stands in a table beside its condition, and those whose condition holds are joined in table
 * order. The facts come from the moment itself, from the circumstances and from the session
 * counts.
 */
import { localTime, now } from '../clock';
import { weekday } from './known';
import { periodOf } from './period';
import { listenerOf, type Moment, type Situation } from './situation';
import { zoneOf } from './user-days';

/** What is true right now, in words that mean something to somebody who wasn't there. */
export function momentTold(
  moment: Omit<Moment, 'occasion'>,
  { words, circumstances, session }: Situation,
) {
  const { task, restMinutes } = moment;
  const period = moment.period && periodOf(moment.period, false);
  const is = (fact: string) => circumstances.has(fact);
  const [day, time] = localTime(now(), zoneOf(listenerOf(moment))).split(' ');
  // Every sentence is built, even where its condition fails, so task and period are read with ?.
  // and an "undefined minutes" is dropped later. Conditions count as true or false by value: zero
  // minutes done says nothing. A task result of 0 does mean something, so it is compared with ===.
  const sentences: [unknown, string][] = [
    [true, `${weekday(day!)}, ${time!.slice(0, 5)}.`],
    [is('first'), 'They have never finished a session yet.'],
    [is('again'), 'They already finished one today.'],
    [words.streak, `${words.streak} days in a row.`],
    [is('running'), `A session of ${task?.duration} minutes runs.`],
    [task?.result === 0, `The session of ${task?.duration} minutes is finished.`],
    [task?.result === 1, `The session of ${task?.duration} minutes ended early.`],
    [session.done, `${session.done} minutes done.`],
    [is('over'), 'The planned time is over.'],
    [is('rested'), 'They took a rest in between.'],
    [is('left'), 'They left the app for a while and came back.'],
    [is('stuck'), 'They said that they were stuck.'],
    [is('tired'), 'They said that they were tired.'],
    [restMinutes, `The rest lasts ${restMinutes} minutes.`],
    [!restMinutes && !is('over') && session.earned, `${session.earned} minutes of rest earned.`],
    [task?.quality, `They gave it ${task?.quality} of 5.`],
    [period?.time, `${period?.time} together ${period?.period}.`],
    [period && !period.time, `No session together ${period?.period}.`],
  ];
  // The first row is true at any time, so the result has at least the weekday and the time.
  return sentences.flatMap(([isTrue, sentence]) => (isTrue ? [sentence] : [])).join(' ');
}
