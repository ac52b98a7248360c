/*
 * Shows the bedroom scene in which the phone is handed over, and offers what can be done in the
 * current mode. The screen creates one rebate store per mount, reloads it whenever it gains focus
 * and shares it through a provider. `Bedroom` and the parts below it read the mode, the remaining
 * time and the busy flag from there, and their buttons call functions that work on the same store.
 * Leaving and opening a talk go through navigation, which stays in the outer component.
 */
import { CommonActions, useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth';
import { isSystemDefaultRoleAgent } from '@/core/companion-kinds';
import { portraitOf } from '@/core/companion-media';
import type { FocusDialogueOpenRequest } from '@/core/events';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { formatRebateDuration } from '@/focus-engine';
import {
  BackButton,
  BottomHill,
  Button,
  Place,
  Text,
  UI_COLORS,
  UI_SPACE,
  useInsets,
  useLight,
  useWindowSize,
  Zorbel,
} from '@/ui';
import { bedroomIn } from './rebate-mode/bedroom';
import { PhoneBed } from './rebate-mode/PhoneBed';
import {
  createRebateMode,
  handOver,
  type ModeState,
  modeOf,
  reloadRebateScreen,
} from './rebate-mode/rebate-mode';
import { StatusCard } from './rebate-mode/StatusCard';
import { TakeBackDialogs } from './rebate-mode/TakeBackDialogs';
import { askForPhone } from './rebate-mode/take-back';
import { UnlockSheet } from './rebate-mode/UnlockSheet';
import { returnUnlockEarly, watchUnlock } from './rebate-mode/unlock';
import { createUnlockSheet } from './rebate-mode/unlock-sheet';
import { RebateModeProvider, useRebate, useRebateState } from './rebate-mode/use-rebate';
import { WhitelistSheet } from './rebate-mode/WhitelistSheet';

/**
 * The scroll view clips what lies outside it, so it starts this much higher and pads its content
 * by the same amount. With `cards` at 300 it begins at 288, the first card still sits at 300, and
 * the tail has 12 to show in.
 */
const TAIL = 12; // it points out of what scrolls

/** The phone goes to bed, and the companion watches over it. */
export function RebateModeScreen({ route, navigation }: ScreenProps<'RebateMode'>) {
  // The initializer runs once per mount, so later renders keep this store even when the route's
  // params change.
  const [rebate] = useState(() => createRebateMode(route.params));
  const { userId } = useAuth();
  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody else's phone is looked at anew
  const look = useCallback(() => {
    // A flag for this one visit. Losing focus or a change of user sets it, so that a reload still
    // under way can ask whether its result is wanted.
    let isOver = false;
    reloadRebateScreen(rebate, () => isOver).catch(() => {});
    return () => {
      isOver = true;
    };
  }, [rebate, userId]);
  useFocusEffect(look);
  // Bound to the mount and not to focus, so the watch goes on while another screen lies on top.
  useEffect(() => watchUnlock(rebate), [rebate]);

  const leave = () => {
    if (navigation.isFocused()) navigation.goBack(); // a second tap must not close what lies below
  };
  // The route that the talk is to open on. Without it, or with nothing to go back to, the dialogs
  // get null in place of `goTalk`.
  const { focusRouteKey: source } = route.params;
  const goTalk = (request: FocusDialogueOpenRequest) => {
    // The time makes the params differ even when an equal request is sent twice.
    const params = { focusDialogueOpenRequest: request, focusDialogueOpenRequestNonce: Date.now() };
    // `source` aims the action at the route with that key; without it the params would land on
    // this screen, which the next line closes.
    navigation.dispatch({ ...CommonActions.setParams(params), source });
    navigation.goBack();
  };
  return (
    <RebateModeProvider value={rebate}>
      <Bedroom onLeave={leave} />
      <TakeBackDialogs goTalk={source && navigation.canGoBack() ? goTalk : null} />
    </RebateModeProvider>
  );
}

/**
 * Apart from the screen because `useRebate` needs the provider above it, and the screen itself
 * renders that provider.
 */
function Bedroom({ onLeave }: { onLeave: () => void }) {
  const t = useT();
  const rebate = useRebate();
  const { top } = useInsets();
  const { width, height } = useWindowSize();
  const light = useLight();
  const { horizon, window, keeper, bed, cards } = bedroomIn(width, height);
  // The measured height of the bottom hill, 0 until it reports one. It pads the end of the
  // scrolled content, so that the last card can be scrolled clear of the buttons.
  const [hill, setHill] = useState(0);
  const [sheet] = useState(() => createUnlockSheet(rebate));
  const [choosing, setChoosing] = useState(false);
  // Until this is set, the cards, the actions and the phone's bed stay away, while the back button
  // already works.
  const known = useRebateState((state) => state.known);
  const mode = useRebateState(modeOf);
  // Undefined without an unlock, and then the bed gets no time. The check below is against
  // undefined, so that 0 seconds are still shown.
  const left = useRebateState(({ unlock }) => unlock?.remainingSeconds);
  const { agent } = rebate.params;
  const isZorbel = isSystemDefaultRoleAgent(agent);
  // Used for companions other than Zorbel, who is drawn in the room instead. With no picture, the
  // place gets no view.
  const picture = portraitOf(agent);

  return (
    <Place
      width={width}
      height={height}
      horizon={horizon}
      window={window}
      light={light}
      sunOnTheRight
      view={
        isZorbel || !picture ? undefined : (
          <Image
            source={typeof picture === 'string' ? { uri: picture } : picture}
            style={styles.view}
          />
        )
      }
    >
      {isZorbel && (
        <Zorbel mood={mode === 'unlock' ? 'waving' : 'softSmile'} size={keeper.size} at={keeper} />
      )}
      <ScrollView
        style={[styles.cards, { top: cards - TAIL }]}
        contentContainerStyle={{ paddingTop: TAIL, paddingBottom: hill }}
        showsVerticalScrollIndicator={false}
      >
        {known && (
          <StatusCard
            tail={keeper.x - 16}
            onUnlock={() => void sheet.open()}
            onWhitelist={() => setChoosing(true)}
          />
        )}
      </ScrollView>
      <View style={[styles.head, { top: top + 7 }]}>
        <BackButton variant="plain" onPress={onLeave} />
        <Text kind="title" role="heading" aria-level={1} centred style={styles.title}>
          {t('交手机')}
        </Text>
      </View>
      <BottomHill light={light} onHeight={setHill}>
        {known && <Actions onLeave={onLeave} />}
      </BottomHill>
      {known && (
        <PhoneBed
          mode={mode}
          at={bed}
          time={left === undefined ? undefined : formatRebateDuration(left)}
        />
      )}
      <UnlockSheet sheet={sheet} />
      {choosing && <WhitelistSheet onClose={() => setChoosing(false)} />}
    </Place>
  );
}

const TWICE_MS = 400;

/** Whoever taps twice means the button that was there, and not the one that takes its place. */
function useSettled(mode: ModeState) {
  // A change of mode makes the answer false in that same render, as `settled` still holds the old
  // one. From 'idle' to 'locked' it is true again after 400 ms; a change to 'unlock' at 300 ms
  // clears the timer, so the wait ends at 700 ms. The first render counts as settled.
  const [settled, setSettled] = useState(mode);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(mode), TWICE_MS);
    return () => clearTimeout(timer);
  }, [mode]);
  return settled === mode;
}

function Actions({ onLeave }: { onLeave: () => void }) {
  // The wrapper ignores touches until the mode has settled. The buttons look the same meanwhile,
  // so nothing flickers.
  const mode = useRebateState(modeOf);
  return (
    <View style={[styles.actions, { pointerEvents: useSettled(mode) ? 'auto' : 'none' }]}>
      <ActionsOf mode={mode} onLeave={onLeave} />
    </View>
  );
}

/** What is next, and below it what else there is. */
function ActionsOf({ mode, onLeave }: { mode: ModeState; onLeave: () => void }) {
  const t = useT();
  const rebate = useRebate();
  // A lone button shows the progress itself; with two of them, both are merely disabled.
  const busy = useRebateState((state) => state.busy);
  switch (mode) {
    case 'idle':
      return (
        <>
          <Button
            label={t('手机给“{{var0}}”', { var0: rebate.name })}
            busy={busy}
            onPress={() => void handOver(rebate)}
          />
          <Text kind="caption" tone="secondary" centred>
            {t('开启后，非白名单App会被锁定，白名单App仍可使用。')}
            {'\n'}
            {t('专注成功会获得临时解锁时间。时间结束后会自动恢复锁定。')}
          </Text>
        </>
      );
    case 'locked':
      return (
        <>
          <Button label={t('去专注')} disabled={busy} onPress={onLeave} />
          <Button
            kind="second"
            label={t('要回手机')}
            disabled={busy}
            onPress={() => askForPhone(rebate)}
            style={styles.second}
          />
        </>
      );
    case 'unlock':
      return (
        <Button
          label={t('提前还手机')}
          busy={busy}
          onPress={() => void returnUnlockEarly(rebate)}
        />
      );
  }
}

/**
 * The title is inset by 48 on both sides within a head inset by 16, so it runs from 64 to 64 and
 * is centred on the screen, whatever the width of the back button.
 */
const styles = StyleSheet.create({
  view: { width: '100%', height: '100%' },
  cards: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  head: {
    position: 'absolute',
    left: 16,
    right: 16,
    height: 44,
    justifyContent: 'center',
    alignItems: 'flex-start',
  },
  title: { position: 'absolute', left: 48, right: 48 },
  actions: { gap: UI_SPACE.sm },
  second: { backgroundColor: UI_COLORS.surface },
});
