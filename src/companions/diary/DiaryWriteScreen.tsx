/*
 * Lets the user write a letter on a sheet of paper that grows with the text. The text and the
 * sending state live in the store made by `createWriting`, which receives the request, the alert
 * and the way back as functions. Typing goes into the store through `writing.write` and returns as
 * the field's value, while the button calls `submit`.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, TextInput, View } from 'react-native';
import { useStore } from 'zustand';
import { diaryAdd } from '@/core/api/diary';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  Button,
  FlatScreen,
  Pressable,
  showAlert,
  systemFont,
  Text,
  UI_BUTTON,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useKeyboardHeight,
  useWindowSize,
} from '@/ui';
import { papers } from './paper';
import { createWriting, LONGEST } from './writing';

/** A letter to a companion; the answer comes on the next day. */
export function DiaryWriteScreen({ route, navigation }: ScreenProps<'DiaryWrite'>) {
  const t = useT();
  const { width } = useWindowSize();
  // Sizes are meant for a width of 375: at 750 the scale is 2. A width of 0 would give 0, so 1
  // takes its place.
  const scale = width / 375 || 1;
  // Made once per mounted screen, so typing doesn't replace the store and lose the draft. The
  // agent id is nevertheless read from the route when sending.
  const [writing] = useState(() =>
    createWriting({
      send: (text) => diaryAdd({ soulId: String(route.params.agentId), text }),
      alert: showAlert,
      goBack: () => {
        // Who didn't wait for a slow answer is somewhere else by now, and stays there.
        if (navigation.isFocused()) navigation.goBack();
      },
    }),
  );
  // The field shows what the store has kept, so any change that `write` makes to the input is
  // visible at once.
  const { text, sending } = useStore(writing.state);
  // The height of the content as last reported. At scale 1 the field stays 250 high until the text
  // needs more; a content height of 300.4 makes it 301, rounded up so that the last line isn't
  // cut.
  const [grown, setGrown] = useState(0);
  // The extra button is there because Return adds a line in a multiline field and doesn't close
  // the keyboard.
  const isTyping = useKeyboardHeight() > 0;
  // The keyboard goes first, so it doesn't cover the screen while the request runs. The button is
  // disabled as long as `sending` is true.
  const submit = () => {
    Keyboard.dismiss();
    void writing.submit();
  };
  return (
    <FlatScreen
      title={t('传讯')}
      bottom={
        <View style={styles.buttons}>
          {isTyping && (
            <Pressable label={t('收起键盘')} onPress={Keyboard.dismiss} style={styles.hide}>
              <Text bold>{t('收起')}</Text>
            </Pressable>
          )}
          <Button
            label={sending ? t('提交中') : t('晒给ta')}
            disabled={sending}
            onPress={submit}
            style={styles.send}
          />
        </View>
      }
    >
      <Text tone="secondary" centred>
        {t('今天写的传讯会在第二天得到响应')}
      </Text>
      <View style={[styles.paper, { minHeight: 360 * scale }]}>
        <TextInput
          aria-label={t('传讯')}
          placeholder={t('请输入')}
          placeholderTextColor={UI_COLORS.textSecondary}
          selectionColor={UI_COLORS.accent}
          multiline
          scrollEnabled={false} // the paper grows, and the screen scrolls
          value={text}
          onChangeText={writing.write}
          onContentSizeChange={({ nativeEvent }) => setGrown(nativeEvent.contentSize.height)}
          style={[systemFont, styles.field, { height: Math.ceil(Math.max(250 * scale, grown)) }]}
        />
        <Text kind="caption" tone="secondary" style={styles.count}>
          {t('{{var0}}/{{var1}}字', { var0: text.length, var1: LONGEST })}
        </Text>
      </View>
    </FlatScreen>
  );
}

const styles = StyleSheet.create({
  paper: {
    padding: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: papers[1].ground,
    justifyContent: 'space-between',
    gap: UI_SPACE.sm,
  },
  field: {
    padding: 0,
    fontSize: 16,
    lineHeight: 28,
    color: UI_COLORS.textPrimary,
    textAlignVertical: 'top',
    outlineStyle: 'none',
  } as object,
  count: { alignSelf: 'flex-end' },
  buttons: { flexDirection: 'row', gap: UI_SPACE.sm },
  send: { flex: 1 },
  hide: {
    justifyContent: 'center',
    paddingHorizontal: UI_SPACE.lg,
    borderRadius: UI_BUTTON.radius,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
});
