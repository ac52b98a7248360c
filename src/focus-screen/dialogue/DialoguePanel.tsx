/*
 * Draws the open talk: the companion or his window above, the messages on paper below, the field
 * for writing at the foot. panelStage works out the heights from window, keyboard and insets, and
 * the one horizon it gives places the scene, the figure and the paper alike. The messages take
 * whatever height is left.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import {
  BottomSheetEntrance,
  Ground,
  IconButton,
  Place,
  Text,
  UI_COLORS,
  useInsets,
  useKeyboardHeight,
  useLight,
  useWindowSize,
  Zorbel,
} from '@/ui';
import { doingOf, openLeaves } from '../stage';
import { useSession } from '../use-session';
import { useSight } from '../use-sight';
import { WindowView } from '../WindowView';
import { Composer } from './Composer';
import { MessageList } from './MessageList';
import { closeFocusDialoguePanel, panelStage } from './panel';
import { StoryChip } from './StoryChip';

/** He looks over the edge of the paper on which the two of you write. */
export function DialoguePanel({ name }: { name: string }) {
  const { width, height } = useWindowSize();
  const insets = useInsets();
  // The keyboard's height goes in here, so the whole stage is worked out anew when it comes or
  // goes.
  const { horizon, companion, bottom } = panelStage(height, useKeyboardHeight(), insets);
  const daylight = useLight();
  const working = useSession(doingOf) === 'work';
  const leaves = useSession(openLeaves);
  const sight = useSight();
  // With a sight the window takes the place of the figure. The paper starts 12 below the horizon:
  // at 200 it begins at 212, which leaves its edge free for him to look over.
  return (
    <Place
      width={width}
      height={height}
      horizon={horizon}
      light={working ? 'lamp' : daylight}
      vine={leaves}
      view={sight && <WindowView {...sight} />}
      paper
    >
      {!sight && <Zorbel mood="peeking" size={companion} at={{ x: width * 0.58, y: horizon }} />}
      <Ground is={working ? 'lamp' : 'table'}>
        <Head name={name} top={insets.top + 12} />
      </Ground>
      <BottomSheetEntrance style={[styles.paper, { marginTop: horizon + 12 }]}>
        <View style={styles.talk}>
          <MessageList />
          <StoryChip style={styles.stories} />
        </View>
        <View style={[styles.ground, { paddingBottom: bottom }]}>
          <Composer />
        </View>
      </BottomSheetEntrance>
    </Place>
  );
}

function Head({ name, top }: { name: string; top: number }) {
  const t = useT();
  return (
    <View style={[styles.head, { top }]}>
      <View style={styles.title}>
        <Text kind="sectionTitle" lines={1} role="heading">
          {name}
        </Text>
        <Text kind="caption" tone="secondary">
          {t('专注协助')}
        </Text>
      </View>
      <IconButton
        icon="close"
        label={t('关闭')}
        ground="dark"
        size={34}
        onPress={closeFocusDialoguePanel}
      />
    </View>
  );
}

/**
 * The title keeps to the left of the figure. In a window 400 wide the head has 368, so the title
 * ends by 16 + 132 = 148, while the figure is placed at 232.
 */
const styles = StyleSheet.create({
  head: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  title: { maxWidth: '36%' },
  paper: { flex: 1 },
  talk: { flex: 1 },
  stories: { position: 'absolute', right: 16, bottom: 10 },
  ground: {
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderColor: UI_COLORS.line,
  },
});
