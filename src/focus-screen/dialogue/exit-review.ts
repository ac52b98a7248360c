/*
 * Runs the talk by which somebody gets a handed-over phone back from the companion. The review in
 * the talk store carries it: a sync or a request opens it, the server's answers approve or end it,
 * and only an approved one lets the phone be taken back. The sync and each message note at the
 * start which talk they belong to, and drop a late answer when that has changed. Afterwards the
 * timeline is loaded again, to bring in what the server has recorded.
 */
import { reasonOf } from '@/core/reason';
import { buildRebateModeRoleMessageKey } from '@/core/storage';
import { ownText, t } from '@/core/texts';
import {
  addLine,
  companionId,
  finishTakeBack,
  getHandedOverAt,
  getLatestRebateAssistantText,
  getRebateModeEnabled,
  grantsFreeExit,
  leaveRebateMode,
  rewriteLine,
  sanitizeRebateVisibleText,
  say,
  sayUnlessSaid,
  shouldExitRebateReview,
  takePhoneBack,
} from '@/focus-engine';
import { InteractionType } from '@/rules/moments';
import type { Question } from './sending';
import { type RebateExitReviewState, type Talk, whichTalk } from './talk';
import { loadFocusDialogueTimeline } from './timeline';

/** The talk about the phone, as long as the companion has it. */
export const reviewOf = ({ engine, state }: Talk) =>
  engine.session.getState().rebateModeEnabled ? state.getState().review : null;

/**
 * Replaces any earlier review, its approval included. A blank focus target gives way to the
 * session's, and that to a general label; without a companion nothing opens.
 */
export function openReview(
  { engine, state }: Talk,
  { modeState = 'locked', focusTarget = '', approved = false }: Partial<RebateExitReviewState>,
) {
  const { target, ...session } = engine.session.getState();
  const soulId = companionId(session);
  if (!soulId) return;
  const about = focusTarget.trim() || target.trim() || t('交手机');
  state.setState({ review: { soulId, modeState, focusTarget: about, approved } });
}

/** What the companion has to say about the phone, once for each time that it is handed over. */
export async function syncRebateModeSession(talk: Talk) {
  const { engine, server } = talk;
  const { target, ...session } = engine.session.getState();
  const soulId = companionId(session)!;
  const own = whichTalk(talk);
  const isOver = () => whichTalk(talk) !== own;
  const key = buildRebateModeRoleMessageKey(soulId, InteractionType.REBATE_MODE_ENABLE);
  const setRoleMessage = (roleMessage: string) => engine.session.setState({ roleMessage });
  try {
    // What was said on an earlier visit shows at once, while the server is still being asked.
    const before = await engine.storage.getString(key);
    if (before && !isOver()) setRoleMessage(before);
    // Comes before the mode is read, so that the check below sees its outcome.
    await finishTakeBack(engine);
    if (!(await getRebateModeEnabled())) return await leaveRebateMode(engine);

    const answer = await server.getRebateModeSession({
      userId: engine.account().userId || undefined,
      soulId,
      handedOverAt: await getHandedOverAt(),
      modeState: 'locked',
      focusTarget: target.trim() || undefined,
    });
    if (isOver()) return;
    if (grantsFreeExit(answer)) openReview(talk, { approved: true });
    const line = answer?.message?.text?.trim() || answer?.stateMessageText?.trim();
    if (line) {
      setRoleMessage(line);
      sayUnlessSaid(engine, line);
      await engine.storage.setString(key, line);
    }
    loadFocusDialogueTimeline(talk);
  } catch {
    // The phone stays where it is, and the next visit asks again.
  }
}

/** One message to the companion that keeps the phone; the server decides what comes of it. */
export async function sendRebateExitReviewMessage(talk: Talk, { userMessage, line }: Question) {
  // A review must be open here, or reading its fields throws.
  const { engine, state, server } = talk;
  const { soulId, modeState, focusTarget } = reviewOf(talk)!;
  const own = whichTalk(talk);
  const isOver = () => whichTalk(talk) !== own;

  let reply = '';
  // The first visible words add a line and keep it in replyLine; later ones rewrite it. Pieces
  // "What" and " for?" thus leave one line, "What for?". Empty text adds nothing, so the sign of
  // thinking stays.
  const show = (text: string) => {
    if (isOver() || !text) return;
    const { replyLine } = state.getState();
    if (replyLine !== null) return rewriteLine(engine, replyLine, text);
    const added = addLine(engine, { from: 'companion', text });
    state.setState(({ unsaved }) => ({ replyLine: added, unsaved: [...unsaved, added] }));
  };
  try {
    const answer = await server.sendRebateModeChatStream(
      {
        userId: engine.account().userId || undefined,
        soulId,
        handedOverAt: await getHandedOverAt(),
        modeState,
        message: userMessage,
        exitReviewing: true,
        focusTarget,
      },
      {
        // The whole reply is sanitized anew each time, as what must be hidden may be split between
        // two pieces.
        onDelta(more) {
          reply += more;
          show(sanitizeRebateVisibleText(reply));
        },
      },
    );
    if (isOver()) return;
    const text = getLatestRebateAssistantText(answer) || sanitizeRebateVisibleText(reply);
    show(text);
    if (text) void say(engine, { text }, { typed: false, heard: false });
    // A free exit is looked at before the end of the review: an answer that means both must leave
    // the approved review that takeBackPhone needs.
    const isFree = grantsFreeExit(answer);
    // It may have been answered elsewhere, or begun anew, meanwhile.
    if (isFree)
      state.setState(({ review }) => ({ review: review && { ...review, approved: true } }));
    else if (shouldExitRebateReview(answer)) state.setState({ review: null });
    // No words count as a failure, unless the phone is let go.
    if (!text && !isFree) throw new Error();
  } finally {
    // Runs after a failure too, so a reply that broke off is still awaited along with its
    // question.
    if (!isOver()) {
      // The server has the question, and the answer as far as it went.
      const { replyLine } = state.getState();
      const known = replyLine === null ? [line] : [line, replyLine];
      state.setState(({ awaited }) => ({ awaited: [...awaited, ...known] }));
      loadFocusDialogueTimeline(talk);
    }
  }
}

/** The companion has let go. */
export async function takeBackPhone(talk: Talk) {
  const { engine, state } = talk;
  const review = reviewOf(talk);
  if (!review?.approved || state.getState().takingBack) return;
  // Set before the first await, so a second press finds it and returns.
  state.setState({ takingBack: true });
  try {
    const answer = await takePhoneBack(engine, review.soulId);
    const text = sanitizeRebateVisibleText(answer?.message?.text ?? '');
    // Anything but true refuses, a missing answer too. The refusal's words travel as the error's
    // message into the dialog below; without any, it asks to try again later.
    if (answer?.allowed !== true) throw new Error(text);
    await leaveRebateMode(engine);
    // Dropped only once the mode has been left: if that fails, the approval remains for another
    // try.
    state.setState({ review: null });
    if (text) sayUnlessSaid(engine, text);
    engine.screen.toast(ownText('手机已拿回'));
    loadFocusDialogueTimeline(talk);
  } catch (error) {
    const why = (error as Error).message ? reasonOf(error) : t('请稍后重试');
    void engine.screen.ask(ownText('拿回失败'), why);
  } finally {
    state.setState({ takingBack: false });
  }
}
