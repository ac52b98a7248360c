/*
 * Opens the kit's ways of asking and telling from a list of rows. The sheet, the dialog and the
 * busy cover share one state, so no two of them are visible together. The alert, the failure and
 * the toast are plain calls and need no state here.
 */
import { useState } from 'react';
import { useT } from '@/core/texts/use-texts';
import {
  Busy,
  Button,
  ButtonRow,
  Dialog,
  Field,
  FlatScreen,
  ListCard,
  ListRow,
  Sheet,
  showAlert,
  showFailure,
  showToast,
} from '..';

export function QuestionsStage() {
  const t = useT();
  // `undefined` means that none of the three is open.
  const [open, setOpen] = useState<'sheet' | 'dialog' | 'busy'>();
  // Kept outside the sheet and left alone by `close`, so a typed code is still there when the
  // sheet opens again. While it is empty the confirming button is disabled.
  const [code, setCode] = useState('');
  const close = () => setOpen(undefined);

  // The busy cover is given no way to close itself; the timer takes it away after 1.5 seconds.
  const wait = () => {
    setOpen('busy');
    setTimeout(close, 1500);
  };
  // Cancelling has no handler, so the toast follows only the confirming button. No account is
  // touched.
  const ask = () =>
    showAlert(t('注销账号'), t('确定要注销账号吗？'), [
      { text: t('取消'), style: 'cancel' },
      { text: t('确认注销'), style: 'destructive', onPress: () => showToast(t('已删除')) },
    ]);

  // `showFailure` takes the title first and answers a handler for the error. Its row calls that
  // handler at once with a made-up error, as a rejected promise would.
  return (
    <FlatScreen
      title={t('确认')}
      onBack={() => {}}
      bottom={<Button label={t('填写邀请码')} onPress={() => setOpen('sheet')} />}
    >
      <ListCard>
        <ListRow label="Dialog" onPress={() => setOpen('dialog')} />
        <ListRow label="showAlert" onPress={ask} />
        <ListRow
          label="showFailure"
          onPress={() => showFailure(t('发送失败'))(new Error(t('请稍后再试')))}
        />
        <ListRow label="showToast" onPress={() => showToast(t('已删除'))} />
        <ListRow label="Busy" onPress={wait} />
      </ListCard>

      <Sheet
        visible={open === 'sheet'}
        title={t('填写邀请码')}
        message={t('邀请码是选填项，可以之后再补。')}
        onClose={close}
        buttons={
          <ButtonRow>
            <Button kind="second" label={t('暂不填写')} onPress={close} />
            <Button label={t('确认')} onPress={close} disabled={!code} />
          </ButtonRow>
        }
      >
        <Field
          label={t('填写邀请码')}
          labelHidden
          placeholder="VELM2027"
          value={code}
          onChangeText={setCode}
        />
      </Sheet>
      <Dialog
        visible={open === 'dialog'}
        title={t('检测到进行中任务')}
        message={t('你有一个进行中的专注任务，是否继续？')}
        onClose={close}
        buttons={
          <ButtonRow>
            <Button kind="second" label={t('结束任务')} onPress={close} />
            <Button label={t('继续专注')} onPress={close} />
          </ButtonRow>
        }
      />
      <Busy visible={open === 'busy'} label={t('放弃中...')} />
    </FlatScreen>
  );
}
