/*
 * Asks for agreement to the two texts and hands the answer to `agree` or `recordRefusal`. Whether
 * it shows is up to the parent: with `visible` false it draws nothing but stays mounted, so what
 * it remembers outlasts a visit to one of the texts.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { track } from '@/core/analytics';
import { hostedPage } from '@/core/hosted-pages';
import { navigate } from '@/core/navigation';
import { gapOfWords } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { closeApp } from '@/platform/close-app';
import {
  Button,
  ButtonRow,
  SpringCardEntrance,
  showAlert,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
} from '@/ui';
import { Layer } from '@/ui/Layer';
import { agree, recordRefusal } from './consent';

/** Lies over the app until somebody agrees. It steps aside while one of the two texts is read. */
export function ConsentDialog({ visible }: { visible: boolean }) {
  const t = useT();
  const [agreeing, setAgreeing] = useState(false);
  const [seen, setSeen] = useState(visible);
  // Goes to true once and stays there, so coming back from a text is not tracked as another view.
  // The check for `seen` keeps this setting during rendering from looping.
  if (visible && !seen) setSeen(true);

  useEffect(() => {
    if (seen) track('privacy_view', { source: 'boot_dialog' });
  }, [seen]);

  // A ref, because `decline` reads it after an await; a state value would still be the one from
  // the render in which the tap happened.
  const declining = useRef(false);

  const accept = () => {
    // Calls off a refusal that is still being stored, so that its end neither closes the app nor
    // shows the alert.
    declining.current = false;
    setAgreeing(true);
    agree()
      .catch(() => {}) // what was not stored can be agreed to again, the rest is tried again later
      .finally(() => setAgreeing(false));
  };

  const decline = async () => {
    declining.current = true;
    // A refusal that couldn't be stored still counts as one, and the steps below follow all the
    // same.
    await recordRefusal().catch(() => {});
    if (!declining.current) return; // meanwhile they have thought better of it
    // On other platforms the dialog stays where it is, and an alert asks to read and agree.
    if (clientPlatform() === 'android') await closeApp();
    else showAlert(t('提示'), t('请阅读并同意协议'));
  };

  const link = (url: string, name: '《用户协议》' | '《隐私条款》', title: string) => (
    <Text
      role="link"
      bold
      long
      style={styles.link}
      onPress={() => navigate('WebView', { url, title })}
    >
      {t(name).trim()}
    </Text>
  );

  // The sentence is joined from translated pieces with links between them. Each is trimmed and the
  // gap set by hand, so spaces in a translation don't add to it. A last piece that starts with a
  // comma or full stop follows the link without a gap.
  const gap = gapOfWords();
  const rest = t('，了解我们收集、使用、共享、存储信息的情况，以及对信息的保护措施。').trim();

  // Stands below the hooks, since React needs the same ones to run in each render.
  if (!visible) return null;
  return (
    <Layer label={t('个人信息保护指引')} leaving={false} onBackKey={() => {}}>
      <View style={styles.dark}>
        <SpringCardEntrance style={styles.card}>
          <ScrollView style={styles.scrolling} contentContainerStyle={styles.content}>
            <Text kind="sectionTitle" role="heading">
              {t('个人信息保护指引')}
            </Text>
            <Text tone="secondary" long style={styles.words}>
              {t('1、在浏览使用时，我们可能会收集设备信息用于向您提供更完善、优质的产品和服务。')}
              {'\n'}
              {t('2、我们可能会为您开启自启动或关联启动功能，以提升消息送达率，及时进行消息提醒。')}
              {'\n'}
              {t('3、您可以查看完整版').trim() + gap}
              {link(hostedPage('agreement'), '《用户协议》', t('用户协议'))}
              {gap + t('和').trim() + gap}
              {link(hostedPage('privacy'), '《隐私条款》', t('隐私条款'))}
              {/^[.,，]/.test(rest) ? rest : gap + rest}
            </Text>
          </ScrollView>
          <ButtonRow>
            <Button kind="second" label={t('拒绝')} onPress={decline} style={styles.button} />
            <Button
              label={agreeing ? t('处理中...') : t('同意')}
              disabled={agreeing}
              onPress={accept}
              style={styles.button}
            />
          </ButtonRow>
        </SpringCardEntrance>
      </View>
    </Layer>
  );
}

/**
 * Card and scrolling part may both shrink, so on a low screen the text scrolls and the buttons
 * stay in sight.
 */
const styles = StyleSheet.create({
  dark: { flex: 1, justifyContent: 'center', padding: 20, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  card: {
    flexShrink: 1,
    gap: UI_SPACE.md,
    padding: UI_SPACE.lg,
    borderRadius: UI_RADIUS.xl,
    backgroundColor: UI_COLORS.surface,
  },
  words: { lineHeight: 22 },
  link: { color: UI_COLORS.textPrimary, textDecorationLine: 'underline' },
  scrolling: { flexGrow: 0, flexShrink: 1 },
  content: { gap: UI_SPACE.md },
  button: { height: 44, borderRadius: 22 },
});
