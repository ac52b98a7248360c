import { useState } from 'react';
import { createTarget } from '@/core/api';
import { useT } from '@/core/use-texts';
import { applyFocusSettings, closeTargetSheet, focusEngine } from '@/focus-engine';
import { Button, Field, Segmented, Sheet, showFailure } from '@/ui';
import { useSession } from '../use-session';

export function TargetSettingSheet() {
  const t = useT();
  const visible = useSession((session) => session.targetSheetVisible);
  return (
    <Sheet visible={visible} title={t('设置任务')} onClose={() => closeTargetSheet(focusEngine)}>
      <Form />
    </Sheet>
  );
}

function Form() {
  const t = useT();
  const { target: before, ...session } = focusEngine.session.getState();
  const [target, setTarget] = useState(before);
  const [minutes, setMinutes] = useState(session.durationMinutes);
  const save = async () => {
    const { id } = await createTarget({ target: target.trim() });
    applyFocusSettings(focusEngine, {
      target: target.trim(),
      targetId: id,
      durationMinutes: minutes,
      timerMode: session.timerMode,
      targetPreview: '',
      targetVideo: '',
    });
  };
  return (
    <>
      <Segmented
        options={[5, 15, 25, 30, 60].map((value) => ({ value, label: `${value}` }))}
        value={minutes}
        onChange={setMinutes}
      />
      <Field label={t('任务')} value={target} onChangeText={setTarget} />
      <Button
        label={t('确定')}
        disabled={!target.trim()}
        onPress={() => save().catch(showFailure(t('操作失败')))}
      />
    </>
  );
}
