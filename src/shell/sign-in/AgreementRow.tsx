/*
 * Shows the box for agreeing to the terms, with links to the two documents and a hint above it.
 * Whether people have agreed is kept by the parent: a press only reports the opposite value, and
 * the box changes when the new prop arrives. The documents open in the WebView route of the
 * sign-in stack, so this row has to be used inside that stack.
 */
import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import { hostedPage } from '@/core/hosted-pages';
import type { AuthRoutes } from '@/core/routes';
import { gapOfWords } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Icon, Pressable, Text, UI_COLORS, UI_RADIUS } from '@/ui';

/**
 * The box is fully controlled; without a parent that stores the reported value it would never
 * change.
 */
interface Props {
  agreed: boolean;
  onChange: (agreed: boolean) => void;
}

/** Only the box and the two names react: reading must not mean agreeing. */
export function AgreementRow({ agreed, onChange }: Props) {
  const t = useT();
  const navigation = useNavigation<NativeStackNavigationProp<AuthRoutes>>();
  // The texts are trimmed and joined with this gap, so the spacing between words does not depend
  // on blanks in the translations.
  const gap = gapOfWords();
  // Returns a handler, so calling it while drawing only prepares the page; navigation happens on
  // the press.
  const open = (url: string, title: string) => () => navigation.navigate('WebView', { url, title });
  // After agreeing, the hint is made transparent and not removed, so the row below does not jump.
  // The hit slop widens the box from 20 to 20 + 2 × 12 = 44, the minimum height of the row.
  return (
    <View>
      <View style={[styles.hint, agreed && styles.done]} aria-hidden>
        <Text kind="caption">{t('请阅读并同意协议')}</Text>
        <View style={styles.tail} />
      </View>
      <View style={styles.row}>
        <Pressable
          role="checkbox"
          aria-checked={agreed}
          label={t('我已阅读并同意')}
          onPress={() => onChange(!agreed)}
          hitSlop={12}
          style={[styles.box, agreed && styles.checked]}
        >
          {agreed && <Icon name="check" size={14} />}
        </Pressable>
        <Text kind="caption" tone="secondary" style={styles.words}>
          {t('我已阅读并同意').trim() + gap}
          <Text
            kind="caption"
            bold
            role="link"
            onPress={open(hostedPage('agreement'), t('用户协议'))}
          >
            {t('《用户协议》').trim()}
          </Text>
          {gap + t('和').trim() + gap}
          <Text
            kind="caption"
            bold
            role="link"
            onPress={open(hostedPage('privacy'), t('隐私条款'))}
          >
            {t('《隐私条款》').trim()}
          </Text>
        </Text>
      </View>
    </View>
  );
}

/**
 * The tail is a square turned by 45 degrees. With a height of 8 and a bottom of -4 its centre lies
 * on the lower edge of the hint, so half of it sticks out as a tip.
 */
const styles = StyleSheet.create({
  hint: {
    alignSelf: 'flex-start',
    paddingVertical: 5,
    paddingHorizontal: 10,
    borderRadius: UI_RADIUS.sm,
    backgroundColor: UI_COLORS.surface,
  },
  done: { opacity: 0 },
  tail: {
    position: 'absolute',
    left: 14,
    bottom: -4,
    width: 8,
    height: 8,
    backgroundColor: UI_COLORS.surface,
    transform: [{ rotate: '45deg' }],
  },
  row: {
    minHeight: 44,
    paddingTop: 4, // below the hint's tail
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  box: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1.5,
    borderColor: UI_COLORS.textSecondary,
  },
  checked: { backgroundColor: UI_COLORS.accent, borderColor: UI_COLORS.accent },
  words: { flexShrink: 1 },
});
