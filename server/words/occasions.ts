import type { Occasion } from './lines';
import { hello, welcomeBack } from './occasions/after';
import { encouragement } from './occasions/encouragement';
import { failure, finish, praise } from './occasions/ending';
import { gift } from './occasions/gift';
import { homePoke } from './occasions/home-poke';
import { back, giveUp, leaving, otherApp } from './occasions/leaving';
import { opening } from './occasions/opening';
import {
  focusPlanned,
  planDone,
  reminderPlanned,
  reminderPrompt,
  studyRoom,
  todoPlanned,
} from './occasions/plans';
import { pokeBeforeStart, pokeRunning } from './occasions/poke';
import { rest, restEndedEarly, restOver } from './occasions/rest';
import { review } from './occasions/review';
import { start } from './occasions/start';
import { summary } from './occasions/summary';
import { talkBeforeStart, talkRunning } from './occasions/talk';

/** By the numbers that the app has for them. */
export const occasions: Record<string | number, Occasion | undefined> = {
  100: homePoke,
  200: opening,
  201: pokeBeforeStart,
  202: start,
  300: encouragement,
  301: pokeRunning,
  400: back,
  401: giveUp,
  402: leaving,
  403: otherApp,
  404: finish,
  500: praise,
  501: gift,
  510: failure,
  540: rest,
  542: restOver,
  543: restEndedEarly,
  551: talkBeforeStart,
  552: talkRunning,
  800: focusPlanned,
  801: todoPlanned,
  802: reminderPlanned,
  831: reminderPrompt,
  832: studyRoom,
  planDone,
  review,
  summary,
  welcomeBack,
};

export const occasionOf = (name: string | number) => occasions[name] ?? hello;
