/*
 * Shows a static page on how endorphins are earned and spent. A fixed table of rules becomes the
 * rows of one card, set between two blocks of prose. The Chinese texts double as translation keys,
 * so they are looked up while rendering and not in the table. The amounts are display text:
 * changing one here alters no balance.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { FlatScreen, ListCard, Text, UI_SPACE } from '@/ui';

/**
 * The label is also the React key of its row, so no two rules may share one. The sign in value
 * picks the colour: '-5' starts with a minus and is drawn as a cost, '+1' as a gain.
 */
const rules = [
  { label: '5 分钟', value: '+1', desc: '每完成 5 分钟专注，可以获得 1 个内啡肽。' },
  { label: '25 分钟', value: '+5', desc: '完成 25 分钟专注，就可以获得 5 个内啡肽。' },
  { label: '微信看图', value: '-5', desc: '让角色帮你看一张图片，需要消耗 5 个内啡肽。' },
] as const;

/** How endorphins come and go. */
export function EndorphinInfoScreen() {
  const t = useT();
  return (
    <FlatScreen title={t('内啡肽说明')}>
      <View style={styles.words}>
        <Text kind="caption" tone="secondary" allowFontScaling={false}>
          {t('专注获得，能力消耗')}
        </Text>
        <Text kind="display" role="heading">
          {t('内啡肽是什么')}
        </Text>
        <Text>
          {t(
            '内啡肽是你在Velmora里通过完成专注获得的能量。它不能直接购买，主要靠认真完成专注来积累。',
          )}
        </Text>
      </View>
      <ListCard>
        {rules.map(({ label, value, desc }) => (
          <View key={label} style={styles.rule}>
            <View style={styles.what}>
              <Text kind="title" shrink={0.78}>
                {t(label)}
              </Text>
              <Text kind="caption" tone="secondary">
                {t(desc)}
              </Text>
            </View>
            <Text
              kind="display"
              allowFontScaling={false}
              style={value.startsWith('-') ? styles.cost : styles.gain}
            >
              {value}
            </Text>
          </View>
        ))}
      </ListCard>
      <View style={styles.words}>
        <Text kind="sectionTitle" role="heading">
          {t('内啡肽不足怎么办')}
        </Text>
        <Text>
          {t(
            '如果提示内啡肽不足，说明当前数量还不够。你可以先回到Velmora完成一轮专注，攒够后再回来继续使用。',
          )}
        </Text>
      </View>
    </FlatScreen>
  );
}

/**
 * The flex on what leaves the amount its own width, so a long description wraps.
 */
const styles = StyleSheet.create({
  words: { gap: UI_SPACE.xs, paddingHorizontal: UI_SPACE.xs },
  rule: {
    minHeight: 84,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.md,
    paddingVertical: UI_SPACE.sm,
  },
  what: { flex: 1, gap: UI_SPACE.xxs },
  gain: { color: '#58A85B' },
  cost: { color: '#D86B57' },
});
