/*
 * Draws the row at the foot of the focus screen: sound on the left, the main button with the
 * kickstart entry below it in the middle, mode on the right. Each part reads its own slice of the
 * session through useTable and sends its taps to focusEngine, so nothing but the light and the
 * leaving comes in from outside. The parts enter on one cue, and the whole row fades when the
 * screen is left.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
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
import {
  BottomHill,
  buttonHill,
  type Light,
  moves,
  RoundButton,
  SEED,
  seeHill,
  TextButton,
  TileButton,
  useEntrance,
  useInk,
  useInsets,
  useLater,
  useSeat,
} from '@/ui';
import type { Leaving } from './leaving';
import { useTable } from './use-session';

interface ActionBarProps {
  light: Light;
  /**
   * Undefined while the screen stays. That it is there at all starts the fade; its card time tells
   * when.
   */
  leaving?: Leaving;
}

/** What you do: the big button says what is next, sound and mode stand beside it. */
export function ActionBar({ light, leaving }: ActionBarProps) {
  const { bottom } = useInsets();
  const { hill } = useSeat();
  const grows = useEntrance('button', { transform: [{ scale: SEED / 100 }] });
  const rises = useEntrance('button', { opacity: 0, transform: [{ translateY: 20 }] });
  const makesWay = [
    moves('leave', 'opacity', leaving && leaving.card - BEFORE_HIS_CARD),
    { opacity: leaving ? 0 : 1 },
  ];
  // The fade sits on the outer view and the entrances on inner ones: both set opacity, and on a
  // single view one would override the other.
  return (
    <BottomHill light={light} onHeight={seeHill} sinks={leaving && hill - buttonHill(bottom)}>
      <Animated.View style={[styles.actions, makesWay]}>
        <Animated.View style={rises}>
          <SoundButton />
        </Animated.View>
        <View style={styles.middle}>
          <Animated.View style={grows}>
            <MainButton />
          </Animated.View>
          <Animated.View style={rises}>
            <KickstartEntry />
          </Animated.View>
        </View>
        <Animated.View style={rises}>
          <ModeButton />
        </Animated.View>
      </Animated.View>
    </BottomHill>
  );
}

const BEFORE_HIS_CARD = 130; // ms

/**
 * Wrapped once for the whole module. Wrapped inside the component, each render would make a new
 * handler, and what singleTap keeps between two taps would be lost.
 */
const pressMainButton = singleTap(() => void handleMainButtonPress(focusEngine));

function MainButton() {
  const t = useT();
  const button = useTable(mainButtonOf);
  // Zero outside 'preparing', because the labels below are all built on each render, also when no
  // countdown is shown.
  const countdown = useTable(({ stage }) => (stage.is === 'preparing' ? stage.countdown : 0));
  const starting = useTable(({ stage }) => stage.is === 'starting');
  const checking = useTable(({ stage }) => stage.is === 'idle' && stage.checking);
  const busy = checking || starting;
  const slow = useLater(busy, PATIENCE_MS) && busy;
  const resting = useTable(({ stage }) => stage.is === 'resting');
  const label = {
    start: t('开始'),
    cancel: `${t('取消')} ${countdown}`,
    starting: t('放弃'), // it will be that in a moment
    giveup: t('放弃'),
    finish: t('结束'),
  }[button];
  // While the start is under way the button already says 放弃, but a tap does nothing. During a mere
  // check taps still go to the engine.
  return (
    <RoundButton
      label={label}
      quiet={button !== 'start'}
      pale={resting}
      busy={slow}
      onPress={starting ? () => {} : pressMainButton}
    />
  );
}

/** A quick server needs no spinner. */
const PATIENCE_MS = 400;

/** Somebody who helps to begin, or to go on. */
function KickstartEntry() {
  // Until an agent with an id is there, an empty view 28 high holds the place under the main
  // button.
  const t = useT();
  const { ground } = useInk();
  const known = useTable(({ agent }) => Boolean(agent?.id));
  const running = useTable((session) => taskOf(session) !== null);
  const disabled = useTable(({ stage }) => ['preparing', 'starting', 'ending'].includes(stage.is));
  if (!known) return <View style={styles.kickstartToCome} />;
  return (
    <TextButton
      tone={running && ground === 'lamp' ? 'accent' : 'primary'}
      label={running ? t('遇到卡点？') : t('开始困难？')}
      disabled={disabled}
      onPress={() => openKickstart(focusEngine)}
      style={styles.kickstart}
    />
  );
}

function SoundButton() {
  const t = useT();
  const on = useTable((session) => session.soundOn);
  // Icon and label tell how the sound is now. A tap opens the sheet and switches nothing by
  // itself.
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
  const mode = useTable((session) => session.focusMode);
  const group = useTable(groupName);
  // The mode is an index into this list: 2 gives 硬核模式, 3 the name of the active group, or 自定义 if
  // no such group is found. The order must match the numbers of focusMode.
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
