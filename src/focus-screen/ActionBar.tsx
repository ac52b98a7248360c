import { StyleSheet, View } from 'react-native';
import { singleTap } from '@/core/taps';
import { useT } from '@/core/texts/use-texts';
import {
  type FocusSession,
  focusEngine,
  handleMainButtonPress,
  mainButtonOf,
  openKickstart,
  openModeSelect,
  openSoundSheet,
  taskOf,
} from '@/focus-engine';
import { BottomHill, RoundButton, TextButton, TileButton, useLight } from '@/ui';
import { useLater } from './use-later';
import { useSession } from './use-session';

interface ActionBarProps {
  working: boolean;
  onHeight: (height: number) => void;
}

/** What you do: the big button says what is next, sound and mode stand beside it. */
export function ActionBar({ working, onHeight }: ActionBarProps) {
  const daylight = useLight();
  return (
    <BottomHill light={working ? 'lamp' : daylight} onHeight={onHeight}>
      <View style={styles.actions}>
        <SoundButton />
        <View style={styles.middle}>
          <MainButton />
          <KickstartEntry />
        </View>
        <ModeButton />
      </View>
    </BottomHill>
  );
}

const pressMainButton = singleTap(() => void handleMainButtonPress(focusEngine));

function MainButton() {
  const t = useT();
  const button = useSession(mainButtonOf);
  const countdown = useSession(({ stage }) => (stage.is === 'preparing' ? stage.countdown : 0));
  const busy = useSession(({ stage }) => stage.is === 'starting');
  const checking = useSession(({ stage }) => stage.is === 'idle' && stage.checking);
  const slow = useLater(checking, PATIENCE_MS) && checking;
  const label = {
    start: t('开始'),
    cancel: `${t('取消')} ${countdown}`,
    starting: t('加载中...'),
    giveup: t('放弃'),
    finish: t('结束'),
  }[button];
  return (
    <RoundButton
      label={label}
      quiet={button !== 'start'}
      busy={busy || slow}
      onPress={pressMainButton}
    />
  );
}

/** A quick server needs no spinner. */
const PATIENCE_MS = 200;

/** Somebody who helps to begin, or to go on. */
function KickstartEntry() {
  const t = useT();
  const known = useSession(({ agent }) => Boolean(agent?.id));
  const running = useSession((session) => taskOf(session) !== null);
  const disabled = useSession(({ stage }) =>
    ['preparing', 'starting', 'ending'].includes(stage.is),
  );
  if (!known) return <View style={styles.kickstartToCome} />;
  return (
    <TextButton
      tone={running ? 'accent' : 'primary'}
      label={running ? t('遇到卡点？') : t('开始困难？')}
      disabled={disabled}
      onPress={() => openKickstart(focusEngine)}
      style={styles.kickstart}
    />
  );
}

function SoundButton() {
  const t = useT();
  const on = useSession((session) => session.soundOn);
  return (
    <TileButton
      icon={on ? 'speaker' : 'speakerOff'}
      label={on ? t('声音') : t('静音')}
      onPress={() => openSoundSheet(focusEngine)}
    />
  );
}

function ModeButton() {
  const t = useT();
  const mode = useSession((session) => session.focusMode);
  const group = useSession(groupName);
  const label = [t('专注模式'), t('认真模式'), t('硬核模式'), group || t('自定义')][mode];
  return (
    <TileButton
      icon={mode === 0 ? 'shield' : 'shieldCheck'}
      label={label ?? ''}
      onPress={() => openModeSelect(focusEngine)}
    />
  );
}

const groupName = ({ groups, activeGroupId }: FocusSession) =>
  groups.find(({ id }) => id === activeGroupId)?.name;

const styles = StyleSheet.create({
  actions: {
    flexDirection: 'row',
    gap: 8,
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  // As high as its words, though a finger has more room.
  kickstart: { marginTop: -4, marginBottom: -12, marginHorizontal: -8, paddingHorizontal: 0 },
  kickstartToCome: { height: 28 },
  middle: { flexShrink: 1, alignItems: 'center' },
});
