/*
 * Gives the phone back to its owner, by talk or by price. askForPhone puts the question into the
 * store; persuade then records the wish and leads to the talk, while pay takes the phone back and
 * reads its state anew. Both run inside whileTakingBack and share its flag, so neither starts
 * while the other is at work. The question closes on success and stays open after a failure, ready
 * for another try.
 */
import { refreshUser } from '@/core/auth';
import { emitFocusDialogueOpenRequested, type FocusDialogueOpenRequest } from '@/core/events';
import { reasonOf } from '@/core/reason';
import { ApiError } from '@/core/request';
import { ownText, t } from '@/core/texts';
import { getHandedOverAt, takePhoneBack } from '@/focus-engine';
import { hasComeBack, modeOf, type RebateMode, readPhone } from './rebate-mode';

/** By talk or by price; who has been let go already is only asked whether they are sure. */
export function askForPhone({ state }: RebateMode) {
  const { enabled, busy, isFree } = state.getState();
  if (!enabled || busy) return;
  if (!isFree) refreshUser().catch(() => {}); // the old balance still serves
  state.setState({ question: isFree ? 'sure' : 'how' });
}

async function whileTakingBack({ state }: RebateMode, work: () => Promise<unknown>) {
  // Nothing is awaited between this check and setting the flag, so two quick taps cannot both get
  // through.
  if (state.getState().takingBack) return;
  state.setState({ takingBack: true });
  try {
    await work();
  } finally {
    state.setState({ takingBack: false });
  }
}

/** `goTalk` leads back to the focus screen, where the talk is; null where there is none. */
export const persuade = (
  rebate: RebateMode,
  goTalk: ((request: FocusDialogueOpenRequest) => void) | null,
) =>
  whileTakingBack(rebate, async () => {
    const { engine, server, state, soulId, params } = rebate;
    const focusTarget = params.target.trim() || undefined;
    try {
      // The error is left without a message on purpose: the catch below then says that the
      // companion does not answer, instead of giving a technical reason.
      if (!soulId || !goTalk) throw new Error();
      // An earlier payment may have gone through although its answer was lost; then there is
      // nothing left to talk about.
      if (await hasComeBack(rebate)) return state.setState({ question: null });
      const userId = engine.account().userId || undefined;
      const handedOverAt = await getHandedOverAt();
      // Must succeed before the question closes and the talk opens; if it fails, the catch tells
      // why and the screen stays.
      await server.recordRebateModeExitIntent({ userId, soulId, handedOverAt, focusTarget });
      const request = {
        soulId,
        rebateModeExit: {
          taskTarget: t('交手机'),
          modeState: modeOf(state.getState()),
          focusTarget,
          endorphinCost: state.getState().price,
        },
      };
      state.setState({ question: null });
      emitFocusDialogueOpenRequested(request);
      goTalk(request);
    } catch (error) {
      const why = (error as Error).message ? reasonOf(error) : t('角色暂时没有回复，请稍后再试');
      void engine.screen.ask(t('发送失败'), why);
    }
  });

const TOO_LITTLE = 402;

export const pay = (rebate: RebateMode) =>
  whileTakingBack(rebate, async () => {
    const { engine, state, soulId } = rebate;
    if (!soulId) return;
    try {
      const answer = await takePhoneBack(engine, soulId);
      // A missing answer counts as a refusal too, and leaves question and mode as they are.
      if (answer?.allowed !== true) return void engine.screen.ask(t('放弃失败'));
    } catch (error) {
      const isPoor = error instanceof ApiError && error.code === TOO_LITTLE;
      return isPoor
        ? void engine.screen.ask(t('内啡肽不足'), t('完成专注可获取更多内啡肽'))
        : void engine.screen.ask(ownText('拿回失败'), reasonOf(error));
    }
    state.setState({ question: null });
    // The phone is already back at this point, so a failed reading must not make the payment look
    // failed.
    await readPhone(rebate).catch(() => {});
    refreshUser().catch(() => {}); // the balance comes with the next look
  });
