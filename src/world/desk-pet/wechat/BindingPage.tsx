/*
 * Shows the linking page over the screen while pageShown is set, and renders whatever the
 * binding's store holds. The frame has three forms: the code as a picture, else its payload as
 * selectable text, else a check mark when there is no session. Polling in the binding renews the
 * status, and with it the hint and the reason, while the refresh button runs the same query aloud.
 * All ways of closing go through closePage.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { wechatSteps } from '@/assets/deskpet';
import { useT } from '@/core/texts/use-texts';
import {
  BottomSheetEntrance,
  Button,
  ButtonRow,
  FadingLayer,
  FlatScreen,
  Icon,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SHADOW,
  UI_SPACE,
  useWindowSize,
} from '@/ui';
import { type Binding, closePage, query, shownSession } from './binding';
import { formatWechatExpiresAt, guideLine, resolveWechatHint } from './words';

/** Shows the code that is to be scanned, until it was. */
export function BindingPage({ binding }: { binding: Binding }) {
  const t = useT();
  // The picture of the steps is as wide as the window and 0.42 times as high: a width of 400 gives
  // a height of 168.
  const { width } = useWindowSize();
  // Without a selector this renders on every change of the store, which suits a page that uses
  // nearly all of it.
  const state = useStore(binding.state);
  const { status, querying, pageShown } = state;
  // The session from the last connect wins over the latest one in the status, so polling does not
  // swap the code while somebody is scanning it.
  const session = shownSession(state);
  // An empty string stands for no expiry and hides that line; a reason hides it as well.
  const expiresAt = formatWechatExpiresAt(session?.expiresAt);
  // Taken from the status rather than from the session above, because a query renews only the
  // status. Once there is a reason, the code fades to an opacity of 0.2 and the reason is written
  // under the hint.
  const reason = status?.binding?.latestSession?.reason;
  // Besides hiding the page this stops the polling, and an answer still on its way is then ignored
  // because pageShown is false.
  const close = () => closePage(binding);
  return (
    <FadingLayer visible={pageShown} label={t('扫码绑定微信')} onClose={close}>
      <BottomSheetEntrance style={styles.page}>
        <FlatScreen
          title={t('扫码绑定微信')}
          onBack={close}
          bottom={
            <ButtonRow>
              <Button kind="second" label={t('关闭')} onPress={close} />
              <Button
                label={t(querying ? '查询中...' : '我已扫码，刷新状态')}
                disabled={querying}
                onPress={() => query(binding, { silent: false })}
              />
            </ButtonRow>
          }
        >
          <Text centred>
            {t('请用要聊天的那个微信扫码。绑定成功后，当前角色会同步到微信clawbot。')}
          </Text>
          <View style={styles.frame}>
            {session?.qrDataUrl ? (
              <Image
                source={{ uri: session.qrDataUrl }}
                aria-label={t('扫码绑定微信')}
                style={[styles.code, !!reason && styles.useless]}
              />
            ) : session ? (
              <Text selectable centred>
                {session.qrPayload}
              </Text>
            ) : (
              <Icon name="check" size={96} color={UI_COLORS.accent} /> // linked: nothing to scan
            )}
          </View>
          <View style={styles.words} aria-live="polite">
            <Text kind="title" centred>
              {resolveWechatHint(t, status)}
            </Text>
            {reason && <Text centred>{reason}</Text>}
            {expiresAt !== '' && !reason && (
              <Text tone="secondary" centred>{`${t('有效期至')} ${expiresAt}`}</Text>
            )}
          </View>
          <Text tone="secondary" centred>
            {guideLine(t)}
          </Text>
          <Image source={wechatSteps} style={[styles.steps, { width, height: width * 0.42 }]} />
        </FlatScreen>
      </BottomSheetEntrance>
    </FadingLayer>
  );
}

/**
 * The negative margin on the steps undoes a horizontal padding of UI_SPACE.md around them, so that
 * the picture can reach the window's edges.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: UI_COLORS.page },
  frame: {
    alignSelf: 'center',
    width: 232,
    height: 232,
    padding: UI_SPACE.md,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  code: { width: 200, height: 200 },
  useless: { opacity: 0.2 },
  words: { gap: UI_SPACE.xxs },
  steps: { marginHorizontal: -UI_SPACE.md },
});
