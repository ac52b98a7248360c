/*
 * Shows pictures in a row that scrolls sideways, and lets them be added and removed if onChange is
 * given. The list belongs to the parent: each change hands over a new array, and the row follows
 * when that comes back as images.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { pickers } from '@/platform/pickers';
import { IconButton, Pressable, showAlert, Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';

const MOST = 5;

interface ScreenshotsProps {
  /**
   * Each uri is also the React key and what removal goes by, so it should occur once.
   */
  images: string[];
  /** Absent where they are only looked at. */
  onChange?: (images: string[]) => void;
}

export function Screenshots({ images, onChange }: ScreenshotsProps) {
  const t = useT();
  const size = onChange ? 72 : 92;
  const add = async () => {
    try {
      // With 3 pictures the picker may give 2 more; the lower bound keeps the limit from reaching
      // 0.
      const limit = Math.max(1, MOST - images.length);
      // An entry without a uri becomes an empty array, which flatMap drops.
      const picked = (await pickers.images({ limit, quality: 0.8 })).flatMap(
        ({ uri }) => uri || [],
      );
      // Picking c and d when a, b and c are there gives a, b, c, d: the Set drops the repeat and
      // keeps the order, and the cut holds the limit even if the picker returns more. Nothing
      // picked means no change.
      if (picked.length) onChange?.([...new Set([...images, ...picked])].slice(0, MOST));
    } catch {
      showAlert(t('选择图片失败'));
    }
  };
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
      keyboardShouldPersistTaps="handled"
    >
      {images.map((uri, i) => (
        <View key={uri}>
          <Image
            source={{ uri }}
            aria-label={`${t('问题截图')} ${i + 1}`}
            style={[styles.picture, { width: size, height: size }]}
          />
          {onChange && (
            <IconButton
              icon="close"
              label={`${t('删除')} ${t('问题截图')} ${i + 1}`}
              ground="dark"
              size={24}
              onPress={() => onChange(images.filter((one) => one !== uri))}
              style={styles.remove}
            />
          )}
        </View>
      ))}
      {onChange && images.length < MOST && (
        <Pressable
          onPress={add}
          style={[styles.picture, styles.add, { width: size, height: size }]}
        >
          <Text kind="title">+</Text>
          <Text kind="caption" centred shrink={0.7}>
            {t('添加 ({{var0}}/{{var1}})', { var0: images.length, var1: MOST })}
          </Text>
        </Pressable>
      )}
    </ScrollView>
  );
}

/**
 * The row's padding of 8 at the top and right makes room for the remove button, which sticks out
 * by 8 and would otherwise be cut off at the scroll view's edge.
 */
const styles = StyleSheet.create({
  row: { gap: UI_SPACE.sm, paddingTop: 8, paddingRight: 8 },
  picture: { borderRadius: UI_RADIUS.sm, backgroundColor: UI_COLORS.surfaceMuted },
  add: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  remove: { position: 'absolute', top: -8, right: -8 },
});
