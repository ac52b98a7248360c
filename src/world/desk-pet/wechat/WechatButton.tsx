/*
 * Offers the link to WeChat and owns the binding behind it. A press runs connect() with the
 * selected companion, and the store then decides what appears: the synced dialog if the link was
 * brought up to date, or the binding page if a code must be scanned. Both read the same binding,
 * which lasts as long as this button is mounted.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api/wechat';
import { useT } from '@/core/texts/use-texts';
import { Button, Dialog, showAlert, TextButton } from '@/ui';
import { type DeskPet, selectedAgent } from '../desk-pet';
import { BindingPage } from './BindingPage';
import { type Binding, connect, createBinding, leave, showGuide } from './binding';

interface WechatProps {
  pet: DeskPet;
}

/** Lets the chosen companion answer in WeChat too. */
export function WechatButton({ pet }: WechatProps) {
  const t = useT();
  const [binding] = useState(() => createBinding({ server: api, alert: showAlert }));
  // On unmount the timer stops and the attempt number rises, so a connect still under way ends
  // without an alert.
  useEffect(() => () => leave(binding), [binding]);
  const connecting = useStore(binding.state, (state) => state.connecting);
  // Reads the selection at the moment of the press; connect() itself answers a missing companion
  // with an alert. The buttons call this through arrow functions, so a press event never arrives
  // as forceRebind.
  const link = (forceRebind = false) =>
    connect(binding, selectedAgent(pet.state.getState()), forceRebind);
  return (
    <>
      <Button
        kind="second"
        label={t(connecting ? '同步中...' : '加微信好友')}
        disabled={connecting}
        onPress={() => link()}
      />
      <SyncedDialog binding={binding} onRebind={() => link(true)} />
      <BindingPage binding={binding} />
    </>
  );
}

/**
 * Rebinding does not close this dialog at once: connect() hides it only when a new code is there
 * to show, so it stays open if the attempt fails.
 */
function SyncedDialog({ binding, onRebind }: { binding: Binding; onRebind: () => void }) {
  const t = useT();
  const shown = useStore(binding.state, (state) => state.syncedShown);
  const connecting = useStore(binding.state, (state) => state.connecting);
  const close = () => binding.state.setState({ syncedShown: false });
  return (
    <Dialog
      visible={shown}
      title={t('已同步到微信')}
      message={t('当前角色已同步到微信，去微信里和 TA 聊天即可')}
      onClose={close}
      buttons={
        <>
          <Button label={t('好的')} onPress={close} />
          <TextButton
            tone="secondary"
            label={t(connecting ? '同步中...' : '微信里无法使用？重新绑定')}
            disabled={connecting}
            onPress={onRebind}
          />
        </>
      }
    >
      <TextButton label={t('教程')} onPress={() => showGuide(binding)} style={styles.guide} />
    </Dialog>
  );
}

const styles = StyleSheet.create({ guide: { position: 'absolute', right: 0, top: -4 } });
