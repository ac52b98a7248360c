/*
 * Keeps track of a phone that a user has handed to a companion, and has the companion speak about
 * it. The calls share one `handover` row for each user and soul, read by `handoverOf` and written
 * by `keep`, and the stored lines that `talkOf` reads back as the talk. `heldBy` decides whether a
 * call belongs to the known round or opens a new one. A call stores the new state before it asks
 * for words, so that a slow or failing answer leaves the state standing.
 */
import { z } from 'zod';
import type {
  HandoverMessage,
  RebateModeAbandonResult,
  RebateModeChatResult,
  RebateModeSession,
} from '@/core/api/handover';
import { letsGo, saysWhatFor, TAKE_BACK_PRICE } from '@/rules/handover';
import { InteractionType as At } from '@/rules/moments';
import { now, SECOND } from './clock';
import { type Soul, soulFor } from './companions';
import { tellGrowing } from './growing';
import { type Caller, postInSteps, stream } from './http';
import { id, text } from './input';
import { hasPaid, pay } from './ledger';
import { addLine, type Line } from './line';
import { all, one, run, transaction, update } from './store';
import * as words from './words';

/** The phone that a companion keeps. */
interface Handover {
  /**
   * Together with `soul_id` this names the row; `keep` changes neither when it overwrites one.
   */
  user_id: number;
  soul_id: number;
  /** Tells one hand-over from the next: the phone's own time of it, or a number for who tells none. */
  round: number;
  /**
   * `idle` also stands for a missing row. A new round starts as `locked`, a wish to leave or a
   * message makes it `reviewing`, `hear` may turn that into `approved`, and `release` ends in
   * `returned`. Taking the phone back costs something only from `locked` or `reviewing`.
   */
  state: 'idle' | 'locked' | 'reviewing' | 'approved' | 'returned';
  /** Messages of the review so far. */
  asked: number;
  /** The first line of their talk about it. */
  talk_from: number;
}

const PATIENCE = 3 * SECOND;

/**
 * Only a bad `soulId` refuses the call. A time that is malformed, zero or negative becomes
 * undefined, which lets `heldBy` tell by truth alone whether the phone named one.
 */
const about = z.object({
  soulId: id,
  focusTarget: text(500).nullish().catch(null),
  handedOverAt: z.coerce.number().int().positive().optional().catch(undefined),
});
type About = z.output<typeof about>;

/**
 * An unknown `modeState` counts as `locked`, so a garbled call never sets a phone free.
 */
const sessionRequest = about.extend({
  modeState: z.literal(['idle', 'locked', 'unlock']).catch('locked'),
  unlockPurpose: text(200).optional().catch(undefined),
  unlockDurationSeconds: z.coerce.number().int().positive().optional().catch(undefined),
  relockReason: text(1000).optional().catch(undefined),
  resetHistory: z.boolean().catch(false),
});
type SessionRequest = z.output<typeof sessionRequest>;

/**
 * These calls wait for words, so none of them is one transaction as a whole. What has to change
 * together sits in `begin`, `hear` and `release`, which are transactions of their own.
 */
export const handover = [
  postInSteps('/zorbel/rebateMode/session', sessionRequest, session),
  postInSteps('/zorbel/rebateMode/exitIntent', about, async (who, input) => {
    // Asking to leave starts the count over, so the next message reaches `letsGo` as number 1. An
    // approved phone goes back to `reviewing` too.
    const soul = soulFor(who, input.soulId);
    keep({ ...heldBy(who, soul, input), state: 'reviewing', asked: 0 });
    await says(who, soul, At.REBATE_MODE_CHAT, input);
  }),
  stream(
    '/zorbel/rebateMode/chat/stream',
    about.extend({ message: text(2000).min(1) }),
    reviewTalk,
  ),
  postInSteps('/zorbel/rebateMode/abandon', about, abandon),
];

/** What a talk's page tells of the phone. */
export function rebateModeOf(who: Caller, soul: Soul) {
  const { state, round: handedOverAt } = handoverOf(who, soul);
  const canFreeAbandon = state === 'approved';
  const returned = state === 'returned';
  return state === 'idle' ? {} : { rebateMode: { canFreeAbandon, returned, handedOverAt } };
}

const handoverOf = (who: Caller, soul: Soul): Handover =>
  one<Handover>('select * from handover where user_id = ? and soul_id = ?', who.id, soul.id) ?? {
    user_id: who.id,
    soul_id: soul.id,
    round: 0,
    state: 'idle',
    asked: 0,
    talk_from: 0,
  };

/** A phone is locked, so it was handed over, whether we heard of that or not. */
function heldBy(who: Caller, soul: Soul, { handedOverAt }: Pick<About, 'handedOverAt'>): Handover {
  // With a time, the round is the same only if the times are equal, even when that round was
  // already returned. Without one, any round still going on is the same. So a returned round 5
  // becomes round 6 when no time comes, and a missing row becomes round 1. Nothing is stored here:
  // the caller has to pass the result to `keep`.
  const known = handoverOf(who, soul);
  const isSame = handedOverAt
    ? handedOverAt === known.round
    : known.state !== 'idle' && known.state !== 'returned';
  if (isSame) return known;
  return { ...known, round: handedOverAt ?? known.round + 1, state: 'locked', asked: 0 };
}

function keep(handover: Handover) {
  const { user_id, soul_id, round, state, asked, talk_from } = handover;
  // The numbered parameters let the update reuse the values of the insert, so their order must
  // match the list below.
  run(
    `insert into handover (user_id, soul_id, round, state, asked, talk_from)
       values (?1, ?2, ?3, ?4, ?5, ?6)
       on conflict do update set round = ?3, state = ?4, asked = ?5, talk_from = ?6`,
    ...[user_id, soul_id, round, state, asked, talk_from],
  );
  return handover;
}

async function session(who: Caller, input: SessionRequest): Promise<RebateModeSession> {
  const soul = soulFor(who, input.soulId);
  const { held, occasion } = begin(who, soul, input);
  // Read before `says` adds its line: without an occasion the companion's last words are repeated
  // instead of new ones being made. The `messages` below are read afterwards and so include the
  // new line.
  const last = talkOf(held).findLast(({ role }) => role === 'assistant');
  const said = occasion ? await says(who, soul, occasion, input) : last?.text;
  const canFreeAbandon = held.state === 'approved';
  return {
    message: { text: said ?? '' },
    stateMessageText: '',
    messages: talkOf(held).map(asMessage),
    endorphinCost: TAKE_BACK_PRICE,
    canFreeAbandon,
    exitDecision: { status: canFreeAbandon ? 'approved' : 'none' },
  };
}

/** Notes what the phone tells. Answers what there is to say about it: nothing, if it is no news. */
const begin = transaction((who: Caller, soul: Soul, input: SessionRequest) => {
  const { modeState, unlockPurpose, unlockDurationSeconds = 0, relockReason } = input;
  // Kept apart from `held`, because the comparison of rounds below needs the round from before
  // this call. An `idle` call opens no round and only turns `returned` into `idle`; a phone under
  // review stays so.
  const known = handoverOf(who, soul);
  const isFree = modeState === 'idle';
  const held: Handover = isFree
    ? { ...known, state: known.state === 'returned' ? 'idle' : known.state }
    : heldBy(who, soul, input);
  // Hides the talk so far without deleting it: if the highest line id is 41, the talk starts at
  // 42, and in an empty table at 1. The notes below must come after this, or they would be hidden
  // as well.
  if (input.resetHistory) {
    held.talk_from = one<{ next: number }>('select ifnull(max(id), 0) + 1 as next from line')!.next;
  }
  keep(held);
  // An unlock goes before a relock, and both before the greeting of a new round. 300 seconds are
  // noted as "300秒（05:00）".
  if (unlockPurpose) {
    const time = `${unlockDurationSeconds}秒（${clock(unlockDurationSeconds)}）`;
    note(who, soul, `已临时解锁：${unlockPurpose}，${time}`);
    return { held, occasion: At.REBATE_MODE_UNLOCK };
  }
  if (relockReason) {
    note(who, soul, relockReason);
    return { held, occasion: At.REBATE_MODE_RELOCK };
  }
  // Reached only without an unlock or relock to tell of. An `idle` call cannot get in here, since
  // it keeps the known round.
  if (held.round !== known.round) return { held, occasion: At.REBATE_MODE_ENABLE };
  const last = talkOf(held).at(-1)?.type;
  if (isFree)
    return { held, occasion: last === At.REBATE_MODE_INVITE ? null : At.REBATE_MODE_INVITE };
  // Whatever was said about the phone beyond an invitation means that it is already known, so a
  // repeated call stays silent. After a reset the talk is empty and the companion speaks again.
  const isKnown = last && last !== At.REBATE_MODE_INVITE;
  if (isKnown) return { held, occasion: null };
  const isAwake = modeState === 'unlock';
  return { held, occasion: isAwake ? At.REBATE_MODE_UNLOCK : At.REBATE_MODE_ACTIVE };
});

async function* reviewTalk(
  who: Caller,
  input: About & { message: string },
): AsyncGenerator<[string, object]> {
  // Nothing here runs until the stream asks for its first frame, so a refusal by `soulFor` reaches
  // the app as an error event.
  const { message } = input;
  const soul = soulFor(who, input.soulId);
  const held = hear(who, soul, input);
  const isFree = held.state === 'approved';
  const type = isFree ? At.REBATE_MODE_EXIT : At.REBATE_MODE_CHAT;
  const occasion = !isFree && saysWhatFor(message) ? ('phoneNeeded' as const) : type;
  // Stored empty, to be filled under the same id while the answer grows. `talkOf` skips empty
  // lines, so an answer that never came does not show up in the talk.
  const reply = addLine(who, { soul }, { type, role: 'assistant', text: '', shown_at: now() });

  const moment = { soul, language: who.language, userId: who.id, occasion, said: message };
  const keep = (text: string) => void update('line', reply, { text });
  const text = yield* tellGrowing(who, words.stream(moment), keep);
  // `held` is the state from before the answer, but its talk is read anew here and so holds the
  // finished reply. The two decisions are left out altogether unless the phone is free.
  yield [
    'final',
    {
      text,
      messages: talkOf(held).map(asMessage),
      canFreeAbandon: isFree,
      ...(isFree && {
        closeDecision: { status: 'approved' },
        exitDecision: { status: 'approved' },
      }),
      endorphinCost: TAKE_BACK_PRICE,
      modeState: isFree ? 'locked' : 'exit_reviewing',
    } satisfies RebateModeChatResult,
  ];
}

/** The decision stands before the first word of the answer, and whatever becomes of that. */
const hear = transaction((who: Caller, soul: Soul, input: About & { message: string }) => {
  const { message } = input;
  const held = heldBy(who, soul, input);
  const asked = held.asked + 1;
  // The count includes this message. Once approved, a round stays so with further messages,
  // whatever `letsGo` would say to them.
  const isFree = held.state === 'approved' || letsGo(message, asked);
  addLine(
    who,
    { soul },
    { type: At.REBATE_MODE_CHAT, role: 'user', text: message, shown_at: now() },
  );
  return keep({ ...held, asked, state: isFree ? 'approved' : 'reviewing' });
});

async function abandon(who: Caller, input: About): Promise<RebateModeAbandonResult> {
  const soul = soulFor(who, input.soulId);
  const endorphinCost = release(who, soul, input);
  // This call tells no language: that of their talk goes on.
  const spoken = talkOf(handoverOf(who, soul)).findLast((line) => line.language)?.language;
  const listener = { ...who, language: spoken ?? who.language };
  const said = await says(listener, soul, At.REBATE_MODE_RETURNED, input);
  return { allowed: true, free: endorphinCost === 0, endorphinCost, message: { text: said } };
}

/** Answers what it cost. One hand-over is paid for once, however often the phone asks. */
const release = transaction((who: Caller, soul: Soul, input: About) => {
  const known = handoverOf(who, soul);
  // Without a time, `heldBy` would take a repeated request for a new round and charge again.
  if (known.state === 'returned' && !input.handedOverAt) return 0;
  const held = heldBy(who, soul, input);
  // Names the round in the ledger: soul 3 in round 6 gives "3:6". `hasPaid` still matters beside
  // the state, because a returned round can come under review again when the phone repeats its
  // time.
  const ref = `${soul.id}:${held.round}`;
  const isKept = held.state === 'locked' || held.state === 'reviewing';
  const price = isKept && !hasPaid(who.id, 'handover', ref) ? TAKE_BACK_PRICE : 0;
  pay(who.id, 'handover', ref, -price);
  keep({ ...held, state: 'returned' });
  return price;
});

async function says(
  who: Caller,
  soul: Soul,
  occasion: number,
  { focusTarget, unlockPurpose }: Partial<SessionRequest>,
) {
  // `occasion` picks what is said and also becomes the type of the stored line, by which `talkOf`
  // and `begin` find it later.
  const moment = { soul, language: who.language, userId: who.id, occasion };
  const { text: said } = await words.say(
    // A phone that is lent out is for something else than the work.
    { ...moment, target: occasion === At.REBATE_MODE_UNLOCK ? unlockPurpose : focusTarget },
    PATIENCE,
  );
  // An offer is no part of their talk.
  const shown = occasion !== At.REBATE_MODE_INVITE;
  addLine(
    who,
    { soul },
    {
      type: occasion,
      role: 'assistant',
      text: said,
      shown_at: shown ? now() : null,
    },
  );
  return said;
}

/** What happened to the phone, told to the companion alone. */
const note = (who: Caller, soul: Soul, what: string) =>
  addLine(
    who,
    { soul },
    { type: At.REBATE_MODE_ACTIVE, role: 'system', text: what, shown_at: null },
  );

const LONGEST_TALK = 50;

/**
 * Written straight into the query of `talkOf`, where the array turns into a list with commas, so
 * its entries have to be plain numbers.
 */
const OF_THE_PHONE = [
  At.REBATE_MODE_ENABLE,
  At.REBATE_MODE_EXIT,
  At.REBATE_MODE_UNLOCK,
  At.REBATE_MODE_INVITE,
  At.REBATE_MODE_RELOCK,
  At.REBATE_MODE_ACTIVE,
  At.REBATE_MODE_CHAT,
  At.REBATE_MODE_RETURNED,
];

/**
 * Taken from the newest end and then turned round: of 60 lines the last 50 come back, oldest
 * first. Lines without `shown_at` are included, which is how `begin` notices an earlier
 * invitation.
 */
const talkOf = ({ user_id, soul_id, talk_from }: Handover) =>
  all<Line>(
    `select id, type, role, text, language from line where user_id = ? and soul_id = ? and id >= ?
       and text <> '' and type in (${OF_THE_PHONE}) order by id desc limit ${LONGEST_TALK}`,
    user_id,
    soul_id,
    talk_from,
  ).reverse();

const asMessage = ({ id, role, text }: Line): HandoverMessage => ({ id, role, text });

/** "05:00", and from an hour on "01:00:00". */
const clock = (seconds: number) =>
  new Date(seconds * SECOND).toISOString().slice(seconds < 3600 ? 14 : 11, 19);
