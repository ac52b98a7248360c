import { useT } from '@/core/texts/use-texts';
import {
  closeEndConfirmation,
  confirmFinish,
  confirmGiveUp,
  type FocusSession,
  focusEngine,
} from '@/focus-engine';
import { Busy, Button, ButtonRow } from '@/ui';
import { CompanionDialog } from './CompanionDialog';
import { useLater } from './use-later';
import { useSession } from './use-session';

const PATIENCE_MS = 300; // what is over sooner must not flash

export function EndDialogs() {
  const t = useT();
  const visible = useSession((session) => session.endConfirmVisible);
  const words = useSession((session) => session.endConfirmText);
  const finishes = useSession((session) => session.endConfirmKind === 'finish');
  const ending = useSession(endingOf);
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
              onPress={() => closeEndConfirmation(focusEngine)}
            />
            <Button
              kind={finishes ? 'primary' : 'second'}
              label={finishes ? t('结束') : t('放弃')}
              onPress={() => (finishes ? confirmFinish : confirmGiveUp)(focusEngine)}
            />
          </ButtonRow>
        }
      />
      <Busy
        visible={waits}
        label={
          { finishing: t('结束中...'), abandoning: t('放弃中...'), waiting: t('加载中...') }[
            ending ?? 'waiting'
          ]
        }
      />
    </>
  );
}

function endingOf(session: FocusSession) {
  if (session.finishing) return 'finishing';
  if (session.abandoning) return 'abandoning';
  const { giveUpLinePending, finishLinePending, endingShown } = session;
  return giveUpLinePending || finishLinePending || endingShown ? 'waiting' : null;
}
