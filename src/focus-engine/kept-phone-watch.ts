import { t } from '@/core/texts';
import { getRebateUnlockState } from './credit';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { keepPhone } from './kept-phone';
import { dressKeptPhone } from './shield';
import { isWorking } from './stage';

/** Whoever sits on the idle screen finds the phone locked, also when an unlock runs out here. */
export const holdKeptPhone = (engine: FocusEngine) =>
  follow(
    engine.session,
    (state) =>
      state.rebateModeEnabled &&
      state.screenFocused &&
      !isWorking(state) && [state.activeGroupId, state.roleMessage, state.agent],
    (isKept) => {
      if (!isKept || engine.platform() !== 'android') return;
      let isOver = false;
      let timer: ReturnType<typeof setTimeout> | undefined;
      const hold = async () => {
        const { agent, roleMessage } = engine.session.getState();
        await dressKeptPhone(engine, agent, {
          title: agent?.nickname || t('交手机'),
          message: roleMessage || t('交手机接管中，先回到Velmora'),
        });
        if (isOver) return;
        await keepPhone(engine);
        const { remainingSeconds } = await getRebateUnlockState();
        if (remainingSeconds > 0 && !isOver) timer = setTimeout(hold, remainingSeconds * 1000);
      };
      hold().catch(() => {}); // a full storage; the phone keeps what it was told last
      return () => {
        isOver = true;
        clearTimeout(timer);
      };
    },
  );
