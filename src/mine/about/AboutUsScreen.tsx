import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { logoIcon } from '@/assets/mine';
import { hostedPage } from '@/core/hosted-pages';
import { navigate } from '@/core/navigation';
import { getAppVersion } from '@/core/settings/client-identity';
import { useT } from '@/core/texts/use-texts';
import { getManualCodePushSnapshot, subscribeManualCodePush } from '@/core/updates/manual-updates';
import { appState } from '@/platform/app-state';
import { buildSettings } from '@/platform/build-settings';
import { clientPlatform } from '@/platform/client-platform';
import {
  FlatScreen,
  Pressable,
  showAlert,
  Text,
  TextButton,
  UI_COLORS,
  UI_SPACE,
  useInsets,
  useWindowSize,
} from '@/ui';
import { offerDownloads, packageLabels, pressUpdate } from './manual-update';
import { isUpdating, updateButtonText } from './update-texts';

const COPYRIGHT = buildSettings.copyright;

/**
 * The labels are keys for t and are translated at render, as this list is built once when the
 * module loads.
 */
const links = [
  { label: '使用条款', page: 'agreement' },
  { label: '隐私政策', page: 'privacy' },
  { label: '备案信息', page: 'filing' },
] as const;

/** Which app this is, how new it is, and what holds for it. */
export function AboutUsScreen() {
  const t = useT();
  const { width } = useWindowSize();
  // Sizes are drawn for a width of 375 and grow with the window: at 390, 76 points become 79. A
  // width of 0 would shrink everything to nothing, so the factor is then 1.
  const scaled = (points: number) => Math.round(points * (width / 375 || 1));
  const version = useAppVersion();
  return (
    <View style={styles.screen}>
      <FlatScreen title={t('关于我们')}>
        <View style={[styles.middle, { paddingTop: scaled(76) - UI_SPACE.xl }]}>
          <Image
            source={logoIcon}
            style={{ width: scaled(76), height: scaled(76), borderRadius: scaled(15) }}
            aria-hidden
          />
          <Text kind="sectionTitle" centred lines={2} shrink={0.72}>
            {`${t('Velmora')} v${version}`}
          </Text>
          <Update />
          <Text kind="caption" tone="secondary" centred>
            {COPYRIGHT}
          </Text>
        </View>
      </FlatScreen>
      <Links />
    </View>
  );
}

function Update() {
  const t = useT();
  // The function itself is passed, not its result, so React calls it for the first render only.
  const [snapshot, setSnapshot] = useState(getManualCodePushSnapshot);
  const [labels, setLabels] = useState({ running: '', pending: '' });

  useEffect(() => {
    // Created once per mount, outside the listener, because it remembers which download was
    // offered. Created anew for each snapshot, it would offer the same download again and again.
    const offer = offerDownloads();
    return subscribeManualCodePush((next) => {
      setSnapshot(next);
      offer(next);
    });
  }, []);
  // The callback must keep its identity. A new one at each render would run the effect again,
  // which sets the labels and causes the next render.
  useFocusEffect(
    useCallback(() => {
      // Labels are read on focus and whenever the app becomes active again. A failed read needs no
      // handling here, since packageLabels answers with empty labels.
      const refresh = () => void packageLabels().then(setLabels);
      refresh();
      return appState.onChange((state) => state === 'active' && refresh());
    }, []),
  );

  return (
    <View style={styles.update}>
      <Text tone="secondary">{t('热更新版本 {{var0}}', { var0: labels.running || 'binary' })}</Text>
      <TextButton
        label={updateButtonText(snapshot, labels.pending, t)}
        disabled={isUpdating(snapshot)}
        onPress={() => void pressUpdate()}
      />
    </View>
  );
}

function Links() {
  const t = useT();
  const { bottom } = useInsets();
  // The row is laid over the screen at its lower edge, and the inset lifts it clear of the
  // system's own bar. The links share the width equally, with a divider before each but the first.
  return (
    <View style={[styles.links, { bottom: bottom + UI_SPACE.lg }]}>
      {links.map(({ label, page }, i) => (
        <Pressable
          key={page}
          role="link"
          onPress={() => {
            // Both building the address and navigating happen inside the try, so a throw from
            // either ends in the alert.
            try {
              navigate('WebView', { url: hostedPage(page), title: t(label) });
            } catch {
              showAlert(t('无法打开链接'));
            }
          }}
          style={styles.link}
        >
          {i > 0 && <View style={styles.divider} />}
          <Text kind="caption" tone="secondary" centred lines={2} shrink={0.75}>
            {t(label)}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/** A build that cannot tell is as old as the oldest that people still have. */
function useAppVersion() {
  const [version, setVersion] = useState(clientPlatform() === 'ios' ? '1.9.0' : '1.3.5');
  useEffect(() => {
    // The empty handler keeps the starting version when the lookup fails and prevents an unhandled
    // rejection.
    getAppVersion().then(setVersion, () => {});
  }, []);
  return version;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  middle: { alignItems: 'center', gap: UI_SPACE.sm },
  update: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
  },
  links: {
    position: 'absolute',
    left: UI_SPACE.md,
    right: UI_SPACE.md,
    flexDirection: 'row',
  },
  link: { flex: 1, minHeight: 44, justifyContent: 'center', paddingHorizontal: UI_SPACE.xxs },
  divider: {
    position: 'absolute',
    left: 0,
    width: 1,
    height: 14,
    backgroundColor: UI_COLORS.lineStrong,
  },
});
