/*
 * Keeps a bar at the top of the tab with the language button, an optional review button and the
 * way to the settings. The language choice lives in the header and is shared with the sheet: a
 * press opens the sheet, and what is chosen there comes back through `setChoice` and renames the
 * button. The review button keeps its own state and decides at each press between the store's page
 * and a dialog that asks first.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { track } from '@/core/analytics';
import { navigate } from '@/core/navigation';
import { isPlayStoreBuild } from '@/core/settings/environment';
import { isAppReviewFeatureEnabled } from '@/core/store-review';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { Icon, Pressable, Text, useInsets } from '@/ui';
import { ReviewPromptDialog, showStoreReviewPage } from '@/ui/ReviewPromptDialog';
import { AppLanguageSheet } from './AppLanguageSheet';
import { choiceName } from './language-names';
import type { TabSizes } from './sizes';
import { useLanguageChoice } from './use-language-choice';
import { wiggle } from './wiggle';

/** Language, a kind word and the settings, always in reach. */
export function MineHeader({ sizes }: { sizes: TabSizes }) {
  const t = useT();
  // The bar is placed absolutely, so it has to step below the status bar by itself; `MineScreen`
  // leaves the same `top` plus header height free above its scrolling part.
  const { top } = useInsets();
  const [choice, setChoice] = useLanguageChoice();
  const [choosing, setChoosing] = useState(false);
  // Worked out at each render from the choice, so it follows both the stored value once that is
  // read and a new pick in the sheet.
  const language = choiceName(choice, t);
  // Square, and never under 44 points, since `tabSizes` sets that floor even in narrow windows.
  const button = { width: sizes.headerButton, height: sizes.headerButton };
  return (
    <View
      style={[
        styles.header,
        { top, height: sizes.header, paddingHorizontal: sizes.side, gap: sizes.headerGap },
      ]}
    >
      <Pressable
        label={`${t('语言')} ${language}`}
        hitSlop={8}
        onPress={() => setChoosing(true)}
        style={styles.language}
      >
        <Text bold shrink={0.6}>
          {language}
        </Text>
      </Pressable>
      {isAppReviewFeatureEnabled() && <ReviewButton style={[styles.button, button]} />}
      <Pressable
        label={t('设置')}
        onPress={() => navigate('Settings')}
        style={[styles.button, button]}
      >
        <Icon name="gear" />
      </Pressable>
      <AppLanguageSheet
        visible={choosing}
        choice={choice}
        onChoose={setChoice}
        onClose={() => setChoosing(false)}
      />
    </View>
  );
}

/**
 * Rendered only while the review feature is enabled; its hooks are in a component of their own, so
 * the header can leave it out without changing its own order of hooks.
 */
function ReviewButton({ style }: { style: object[] }) {
  const t = useT();
  // Whoever has asked the device for less motion gets a still star: the style is then `false`,
  // which React Native ignores.
  const reduced = useReducedMotion();
  const [asking, setAsking] = useState(false);

  const press = () => {
    // True only on Android outside a Play Store build. There the dialog opens first; on other
    // platforms, and in a Play Store build, the press goes straight to `showStoreReviewPage`.
    const requiresPrompt = clientPlatform() === 'android' && !isPlayStoreBuild();
    track('app_review_entry_click', { source: 'mine', requiresPrompt });
    if (!requiresPrompt) return void showStoreReviewPage('mine');
    // Counted only on the way to the dialog, with the same source and trigger that the dialog
    // itself is given.
    track('app_review_prompt_view', { source: 'mine', trigger: 'manual' });
    setAsking(true);
  };
  return (
    <>
      <Pressable label={t('去评价')} onPress={press} style={style}>
        <Animated.View style={!reduced && wiggle}>
          <Icon name="star" />
        </Animated.View>
      </Pressable>
      <ReviewPromptDialog
        visible={asking}
        about={{ source: 'mine', trigger: 'manual' }}
        onClose={() => setAsking(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    zIndex: 1,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
  },
  language: { flex: 1, minHeight: 44, justifyContent: 'center' },
  button: { alignItems: 'center', justifyContent: 'center' },
});
