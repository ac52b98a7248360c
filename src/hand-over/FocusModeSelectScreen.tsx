/*
 * Lets the user pick a preset or a group for focus sessions and hands the pick to the route that
 * asked for it. The selection, the groups and the busy flag live in the chooser's store; rows call
 * the chooser, and the screen redraws from its state. Confirming sends the answer as params to the
 * asking route and then goes back. While handedOver is set, the rows are locked, none is marked,
 * and confirming merely leaves.
 */
import { CommonActions } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { FocusModeSelectionResult, ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { focusModeBridge } from '@/platform/focus-mode-bridge';
import {
  Button,
  ButtonRow,
  Card,
  FlatScreen,
  Icon,
  ListCard,
  showAlert,
  Text,
  UI_COLORS,
  UI_SPACE,
} from '@/ui';
import { GroupNameDialog } from './GroupNameDialog';
import { GroupRow, ModeRow } from './ModeRow';
import { createModeChooser, isChosen } from './mode-chooser';

/** Which apps step aside during the next sessions. */
export function FocusModeSelectScreen({ route, navigation }: ScreenProps<'FocusModeSelect'>) {
  const t = useT();
  // The function form makes one chooser for the life of the screen. A new one on each render would
  // lose the selection, and later changes of route.params are not read.
  const [chooser] = useState(() =>
    createModeChooser(
      {
        phone: focusModeBridge,
        platform: clientPlatform,
        now: Date.now,
        alert: showAlert,
        openGuide: () => navigation.navigate('FocusPermissionGuide'),
      },
      route.params,
    ),
  );
  const state = useStore(chooser.state);
  // Holds the id of a single group, so opening one menu closes the one before.
  const [menuOf, setMenuOf] = useState<string | null>(null);
  // void drops the promise, because React takes whatever an effect returns for its cleanup.
  useEffect(() => void chooser.load(), [chooser]);

  const isClosed = state.handedOver;
  const isMarked = (option: FocusModeSelectionResult) => !isClosed && isChosen(state, option);

  async function confirm() {
    if (isClosed) return navigation.isFocused() && navigation.goBack();
    // A failure and an answer of nothing are treated alike: the screen stays open with the
    // selection as it was.
    const focusModeSelectionResult = await chooser.confirm().catch(() => null);
    // A second tap must not close the screen below as well.
    if (!focusModeSelectionResult || !navigation.isFocused()) return;
    // The time makes the params differ when the same mode is confirmed again later, so the
    // receiver can tell a new answer from the old one.
    const answer = { focusModeSelectionResult, focusModeSelectionNonce: Date.now() };
    const source = route.params.sourceRouteKey;
    // source directs the action to the asking route; without it the params would land on this
    // screen. If no key was given, nothing is sent and the screen only closes.
    if (source) navigation.dispatch({ ...CommonActions.setParams(answer), source });
    navigation.goBack();
  }

  // Built during render so that the names follow the current t. The order matters, because the
  // list below may be cut after its first entry.
  const presets = [
    { mode: 0, name: t('不使用专注模式'), hint: t('不限制应用使用') },
    { mode: 1, name: t('认真模式'), hint: t('只可使用部分系统软件') },
    { mode: 2, name: t('硬核模式'), hint: t('离开专注页面即算失败') },
  ] as const;
  // Without the module the list is cut by slice(0, 1) to mode 0, and the card for a new group is
  // hidden. With it, slice(0, undefined) keeps all three presets.
  const canRestrict = focusModeBridge.hasFocusModule();
  return (
    <>
      <FlatScreen
        title={t('选择专注模式')}
        bottom={
          <ButtonRow>
            <Button kind="second" label={t('取消')} onPress={() => navigation.goBack()} />
            <Button label={t('确定')} disabled={!state.selection && !isClosed} onPress={confirm} />
          </ButtonRow>
        }
      >
        <Text tone="secondary">
          {isClosed
            ? t('交手机中')
            : canRestrict
              ? t('不同模式，个性化限制App使用（支持自定义）')
              : t('当前设备暂不支持应用白名单选择')}
        </Text>
        {canRestrict && !isClosed && (
          <Card onPress={chooser.startCreating} style={styles.create}>
            <Icon name="plus" size={32} />
            <Text bold>{t('自定义白名单')}</Text>
          </Card>
        )}
        <ListCard>
          {presets.slice(0, canRestrict ? undefined : 1).map(({ mode, name, hint }) => (
            <ModeRow
              key={mode}
              name={name}
              hint={hint}
              chosen={isMarked({ type: 'preset', mode })}
              disabled={isClosed}
              onPress={() => chooser.choose({ type: 'preset', mode })}
            />
          ))}
        </ListCard>
        {state.groups.length > 0 && (
          <ListCard>
            {state.groups.map((group) => (
              <GroupRow
                key={group.id}
                group={group}
                chooser={chooser}
                chosen={isMarked({ type: 'group', groupId: group.id })}
                disabled={isClosed}
                menuOpen={menuOf === group.id}
                onMenu={(open) => setMenuOf(open ? group.id : null)}
              />
            ))}
          </ListCard>
        )}
      </FlatScreen>
      {state.busy && (
        <View style={styles.busy}>
          <ActivityIndicator size="large" color={UI_COLORS.accent} />
        </View>
      )}
      <GroupNameDialog chooser={chooser} />
    </>
  );
}

/**
 * The busy layer is drawn after FlatScreen and fills the same area, so it covers the rows and
 * buttons while the chooser works.
 */
const styles = StyleSheet.create({
  create: { alignItems: 'center', gap: UI_SPACE.xxs },
  // Within the screen: a layer of its own would lie over the system's pages too.
  busy: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.overlay,
  },
});
