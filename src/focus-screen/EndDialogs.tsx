/*
 * Asks before a session is finished or given up, and covers the wait around that question. Both
 * follow endQuestion in the session: 'asked' shows the dialog, 'thinking' and 'answered' count as
 * waiting. The buttons only call the engine, whose new state then closes or changes what is seen
 * here.
 */
import { useT } from '@/core/texts/use-texts';
import {
  answerEndQuestion,
  closeEndQuestion,
  type FocusSession,
  focusEngine,
} from '@/focus-engine';
import { Busy, Button, ButtonRow, useLater } from '@/ui';
import { CompanionDialog } from './CompanionDialog';
import { useSession } from './use-session';

const PATIENCE_MS = 300; // what is over sooner must not flash

export function EndDialogs() {
  const t = useT();
  const visible = useSession(({ endQuestion }) => endQuestion?.step === 'asked');
  const words = useSession(({ endQuestion }) => endQuestion?.words ?? '');
  const finishes = useSession(({ endQuestion }) => endQuestion?.kind === 'finish');
  const ending = useSession(endingOf);
  // The second test takes the overlay away in the very render in which the ending is over,
  // whatever useLater still says.
  const waits = useLater(ending !== null, PATIENCE_MS) && ending !== null;
  return (
    <>
      <CompanionDialog
        visible={visible}
        title={t('提示')}
        message={words}
        onClose={() => {}} // it has a button for that; the back key must not answer by accident
        buttons={
          <ButtonRow>
            <Button
              kind={finishes ? 'second' : 'primary'}
              label={t('取消')}
              onPress={() => closeEndQuestion(focusEngine)}
            />
            <Button
              kind={finishes ? 'primary' : 'second'}
              label={finishes ? t('结束') : t('放弃')}
              onPress={() => answerEndQuestion(focusEngine)}
            />
          </ButtonRow>
        }
      />
      <Busy
        visible={waits}
        label={
          { finish: t('结束中...'), giveup: t('放弃中...'), waiting: t('加载中...') }[
            ending ?? 'waiting'
          ]
        }
      />
    </>
  );
}

/**
 * An answered question comes first, because only then is the kind certain enough to name: 'giveup'
 * reads 放弃中... An ending without an answered question is plain waiting, and counts only while this
 * screen is in front.
 */
function endingOf({ endQuestion, stage, screenFocused }: FocusSession) {
  if (endQuestion?.step === 'answered') return endQuestion.kind;
  return endQuestion?.step === 'thinking' || (stage.is === 'ending' && screenFocused)
    ? 'waiting'
    : null;
}
