import { useT } from '@/core/use-texts';
import { closeEndConfirmation, confirmFinish, confirmGiveUp, focusEngine } from '@/focus-engine';
import { Busy, Button, ButtonRow, Dialog } from '@/ui';
import { useSession } from './use-session';

export function EndDialogs() {
  const t = useT();
  const visible = useSession((session) => session.endConfirmVisible);
  const words = useSession((session) => session.endConfirmText);
  const finishes = useSession((session) => session.endConfirmKind === 'finish');
  const busy = useSession(
    (session) =>
      session.giveUpLinePending ||
      session.finishLinePending ||
      session.abandoning ||
      session.finishing ||
      session.endingShown,
  );
  const close = () => closeEndConfirmation(focusEngine);
  return (
    <>
      <Dialog
        visible={visible}
        title={t('提示')}
        message={words}
        onClose={close}
        buttons={
          <ButtonRow>
            <Button kind="second" label={t('取消')} onPress={close} />
            <Button
              label={finishes ? t('结束') : t('放弃')}
              onPress={() => (finishes ? confirmFinish : confirmGiveUp)(focusEngine)}
            />
          </ButtonRow>
        }
      />
      <Busy visible={busy} label={t('加载中...')} />
    </>
  );
}
