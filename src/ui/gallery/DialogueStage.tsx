/*
 * Lays out a conversation below a scene, with a figure peeking over the horizon and a row for
 * writing at the bottom. The horizon ties the parts together: the scene, the figure and the start
 * of the talk are all placed by it. Nothing is sent, as the handlers are empty and the send button
 * is disabled.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import {
  Bubble,
  Button,
  Field,
  Ground,
  IconButton,
  Place,
  Text,
  useInsets,
  useWindowSize,
  Zorbel,
} from '..';

export function DialogueStage() {
  const t = useT();
  const { width, height } = useWindowSize();
  // The writing row keeps 16 below it without a bottom inset; an inset of 34 makes that 42.
  const { top, bottom } = useInsets();
  // Up to a top inset of 47 the horizon stays at 150. An inset of 59 moves it to 162, so the head,
  // which hangs from the same inset, keeps its room above it.
  const horizon = Math.max(150, top + 103);

  return (
    <Place width={width} height={height} light="lamp" horizon={horizon} vine={6} paper>
      <Zorbel mood="peeking" size={180} at={{ x: width * 0.58, y: horizon }} />
      <Ground is="lamp">
        <View style={[styles.head, { top: top + 12 }]}>
          <View>
            <Text kind="sectionTitle">小Zorbel</Text>
            <Text kind="caption" tone="secondary">
              {t('专注协助')}
            </Text>
          </View>
          <IconButton icon="close" label={t('关闭')} ground="dark" size={34} onPress={() => {}} />
        </View>
      </Ground>
      <View style={[styles.talk, { marginTop: horizon + 22 }]}>
        <Text kind="caption" tone="secondary" centred>
          {t('今天')}
        </Text>
        <Bubble text={t('保持专注，继续前进。')} aside={<PlayButton />} />
        <Bubble mine text={t('遇到卡点？')} />
        <Bubble
          text={t(
            '内啡肽是你在Velmora里通过完成专注获得的能量。它不能直接购买，主要靠认真完成专注来积累。',
          )}
          aside={<PlayButton />}
        />
      </View>
      <View style={[styles.writing, { paddingBottom: Math.max(16, bottom + 8) }]}>
        <Field
          label={t('发送')}
          labelHidden
          ground="quiet"
          placeholder={t('问问题，或说说当前困难')}
          style={{ flex: 1 }}
        />
        <Button label={t('发送')} onPress={() => {}} disabled />
      </View>
    </Place>
  );
}

/**
 * A component and not a fixed element, because its label comes from a hook.
 */
const PlayButton = () => {
  const t = useT();
  return <IconButton icon="voice" label={t('声音')} size={16} onPress={() => {}} />;
};

/**
 * `head` lies outside the flow and pushes nothing down, so the talk needs its own margin to start
 * below the horizon. `talk` takes the height that is left.
 */
const styles = StyleSheet.create({
  head: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  talk: { flex: 1, paddingHorizontal: 16, gap: 12 },
  writing: { flexDirection: 'row', gap: 12, padding: 16 },
});
