/*
 * Finds the words for an occasion when no model is asked. Two tables share the same keys, the
 * app's numbers and a few names: one leads to the general lines, the other to the name under which
 * a character may have lines of its own. linesFor tries the character first and falls back to the
 * general lines, adding a companion's greetings at an opening. A new occasion needs an entry in
 * the first table, and one in the second only if characters may speak for themselves there.
 */
import { InteractionType as At } from '@/rules/moments';
import { type OwnOccasion, ownLines } from './characters';
import { LINE, type Lines, type Occasion } from './lines';
import { luggageOf } from './lore';
import { hello, welcomeBack } from './occasions/after';
import { encouragement } from './occasions/encouragement';
import { failure, finish, praise } from './occasions/ending';
import { gift } from './occasions/gift';
import {
  givesPhoneBack,
  handedOver,
  invite,
  keptAgain,
  lent,
  phoneNeeded,
  phoneReturned,
  stillKept,
  wantsPhoneBack,
} from './occasions/handover';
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
import type { Moment } from './situation';
import { spoken } from './spoken';

/** By the numbers that the app has for them. */
export const occasions: Record<string | number, Occasion | undefined> = {
  [At.HOME_POKE]: homePoke,
  [At.ZORBEL_OPENING_SCENE]: opening,
  [At.ZORBEL_POKE_BEFORE_START]: pokeBeforeStart,
  [At.ZORBEL_CLICK_START]: start,
  [At.ZORBEL_15_MINUTES_AFTER_START]: encouragement,
  [At.ZORBEL_POKE_AFTER_START]: pokeRunning,
  [At.ZORBEL_CLICK_BACK_AFTER_START]: back,
  [At.ZORBEL_CLICK_ABORT_AFTER_START]: giveUp,
  [At.ZORBEL_MINIMIZE_APP_AFTER_START]: leaving,
  [At.ZORBEL_CLICK_OTHER_APP_AFTER_START]: otherApp,
  [At.ZORBEL_CLICK_FINISH_WHEN_OVERTIME]: finish,
  [At.ZORBEL_SUCCESS_PRAISE]: praise,
  [At.ZORBEL_SUCCESS_SEND_GIFT]: gift,
  [At.ZORBEL_FAILURE_ENCOURAGE]: failure,
  [At.ZORBEL_CLICK_REST_NOTICE]: rest,
  [At.ZORBEL_CLICK_REST_RESTART]: restOver,
  [At.ZORBEL_CLICK_REST_EARLY_RESTART]: restEndedEarly,
  [At.REBATE_MODE_INVITE]: invite,
  [At.REBATE_MODE_ENABLE]: handedOver,
  [At.REBATE_MODE_ACTIVE]: stillKept,
  [At.REBATE_MODE_UNLOCK]: lent,
  [At.REBATE_MODE_RELOCK]: keptAgain,
  [At.REBATE_MODE_CHAT]: wantsPhoneBack,
  [At.REBATE_MODE_EXIT]: givesPhoneBack,
  [At.REBATE_MODE_RETURNED]: phoneReturned,
  [At.FOCUS_ASSIST_BEFORE_START]: talkBeforeStart,
  [At.FOCUS_ASSIST_RUNNING]: talkRunning,
  800: focusPlanned,
  801: todoPlanned,
  802: reminderPlanned,
  831: reminderPrompt,
  832: studyRoom,
  phoneNeeded,
  planDone,
  review,
  summary,
  welcomeBack,
};

/**
 * A key without an entry gets hello, so callers needn't check for undefined. Object keys are
 * strings, so 800 and '800' find the same occasion.
 */
export const occasionOf = (name: string | number) => occasions[name] ?? hello;

/** What the characters of the house call these moments. */
const own: Record<string | number, OwnOccasion | undefined> = {
  [At.HOME_POKE]: 'homePoke',
  [At.ZORBEL_OPENING_SCENE]: 'opening',
  [At.ZORBEL_POKE_BEFORE_START]: 'opening',
  [At.ZORBEL_CLICK_START]: 'start',
  [At.ZORBEL_15_MINUTES_AFTER_START]: 'encouragement',
  [At.ZORBEL_POKE_AFTER_START]: 'sessionPoke',
  [At.ZORBEL_CLICK_BACK_AFTER_START]: 'comingBack',
  [At.ZORBEL_CLICK_ABORT_AFTER_START]: 'givingUp',
  [At.ZORBEL_MINIMIZE_APP_AFTER_START]: 'leaving',
  [At.ZORBEL_CLICK_FINISH_WHEN_OVERTIME]: 'overtime',
  [At.ZORBEL_SUCCESS_PRAISE]: 'praise',
  [At.ZORBEL_FAILURE_ENCOURAGE]: 'failure',
  [At.ZORBEL_CLICK_REST_NOTICE]: 'rest',
  [At.ZORBEL_CLICK_REST_RESTART]: 'comingBack',
  [At.ZORBEL_CLICK_REST_EARLY_RESTART]: 'comingBack',
  [At.FOCUS_ASSIST_BEFORE_START]: 'talk',
  [At.FOCUS_ASSIST_RUNNING]: 'talk',
  800: 'planned',
  801: 'planned',
  802: 'planned',
  831: 'reminder',
  planDone: 'planDone',
  review: 'noted',
  welcomeBack: 'welcomeBack',
};

/** What this companion may say then, without a model. */
export function linesFor(
  { soul, occasion }: Pick<Moment, 'soul' | 'occasion'>,
  chinese: boolean,
): Lines {
  // Undefined for occasions that characters have no say in. 832, for example, is missing from own,
  // so ownLines isn't asked and the lines of studyRoom are used. 800, 801 and 802 share the name
  // planned, so a character says the same kind of thing for all three.
  const name = own[occasion];
  const said = name && ownLines(soul, name, chinese);
  // A character's own lines replace the general ones completely. They stand under the empty key
  // alone, so no variant for night or for a kind of work gets mixed in from the general table.
  if (said) return { '': said };
  const lines = occasionOf(occasion)[chinese ? 'chinese' : 'english'];
  // Two occasions bear this name, the opening scene and the poke before the start, so greetings
  // can turn up in both.
  const greetings = name === 'opening' ? greetingsOf(soul, chinese) : [];
  // The spread makes a new object. The occasions are shared by all calls, and writing apart into
  // them would hand one companion's greetings to every other.
  return greetings.length ? { ...lines, apart: greetings } : lines;
}

/** What a companion from elsewhere says by way of hello, as far as it fits into one breath. */
const greetingsOf = (soul: Moment['soul'], chinese: boolean) =>
  luggageOf(soul).greetings.flatMap((greeting) => {
    const speaking = { language: chinese ? 'zh' : 'en', name: soul.nickname, limit: LINE };
    // An empty text becomes an empty list, which flatMap drops, so no blank greeting gets into the
    // lines. If nothing is left, linesFor returns the general lines unchanged.
    return spoken(greeting, 'whole', speaking).text || [];
  });
