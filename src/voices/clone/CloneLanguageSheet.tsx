/*
 * Lets the user say which language a recording is in, as a grid of radio buttons in a sheet. The
 * store of the cloning flow holds everything: whether the sheet is open, the languages on offer
 * and the one marked. A tap only marks a language there; the button at the bottom hands the marked
 * one to the flow.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import {
  Button,
  IconButton,
  Pressable,
  Sheet,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useInsets,
  useWindowSize,
} from '@/ui';
import type { VoiceDesk } from '../desk';

/** In which language the recording is spoken. */
export function CloneLanguageSheet({ desk: { clones } }: { desk: VoiceDesk }) {
  const t = useT();
  const { width, height } = useWindowSize();
  const { bottom } = useInsets();
  // The sheet has no open state of its own; it shows while the flow's choosing step is the
  // language.
  const visible = useStore(clones.state, ({ choosing }) => choosing === 'language');
  const { languages, language } = useStore(clones.state);
  // Sizes are meant for a width of 375. At 390 the scale is 1.04, so the sheet is 555 high plus
  // the bottom inset, but no higher than the window.
  const scale = width / 375;
  return (
    <Sheet
      visible={visible}
      title={t('选择语种')}
      message={t('素材语种与ta的语言一致时，效果最优')}
      right={<IconButton icon="close" label={t('返回')} onPress={clones.closeLanguages} />}
      onClose={clones.closeLanguages}
      height={Math.min(height, Math.round(534 * scale) + bottom)}
      buttons={<Button label={t('选择语种')} onPress={() => clones.chooseLanguage(language)} />}
    >
      <View role="radiogroup" style={styles.grid}>
        {languages.map(({ uid, name }) => (
          <Pressable
            key={uid}
            role="radio"
            aria-checked={uid === language}
            label={name}
            onPress={() => clones.state.setState({ language: uid })}
            style={[
              styles.option,
              { height: Math.round(53 * scale) },
              uid === language && styles.chosen,
            ]}
          >
            <Text bold={uid === language} centred shrink={0.7}>
              {name}
            </Text>
          </Pressable>
        ))}
      </View>
    </Sheet>
  );
}

/**
 * A basis of 45% fits two options in a line and lets them grow to fill it; an odd last one takes
 * the whole line. The thicker border of the chosen one is made up for by less padding, 3 + 6 = 1 +
 * 8, so its name has the same room.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: UI_SPACE.xs },
  option: {
    flexBasis: '45%',
    flexGrow: 1,
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: UI_COLORS.lineStrong,
    borderRadius: UI_RADIUS.md,
    backgroundColor: UI_COLORS.surface,
  },
  chosen: { borderWidth: 3, borderColor: UI_COLORS.accent, paddingHorizontal: 6 },
});
