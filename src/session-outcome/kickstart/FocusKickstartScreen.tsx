/*
 * Shows the steps that get somebody going on a task, or past a block in it, along with the
 * companion's words. `useKickstart` supplies the steps, the loading state and the start line, and
 * the step list and calibration act through it. In `start` mode the button waits for `mayStart`,
 * leaves the screen and then asks for the session by an event; in `stuck` mode it just goes back.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { portraitOf } from '@/core/companion-media';
import { emitFocusKickstartStartRequested } from '@/core/events';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  Avatar,
  Bubble,
  Button,
  Card,
  CompanionCard,
  FlatScreen,
  IconButton,
  showAlert,
  Text,
} from '@/ui';
import { Calibration } from './Calibration';
import { StepList } from './StepList';
import { useKickstart } from './use-kickstart';
import { useTyped } from './use-typed';

const SCREEN_IS_GONE_MS = 120;

/**
 * Both modes share one layout and differ in these words, which go through `t` only when they are
 * drawn.
 */
const texts = {
  start: {
    title: '开始困难？',
    writing: '正在生成启动步骤...',
    nothing: '暂无启动步骤',
    list: '开始清单（和Ta一起点击完成）',
    state: '还没起床',
    hint: '烂开始也好过不开始',
    go: '启动',
  },
  stuck: {
    title: '遇到卡点？',
    writing: '正在拆解卡点...',
    nothing: '暂无进步清单',
    list: '进步清单',
    state: '不想做了',
    hint: '微小的进步，也能汇成大海',
    go: '回到专注',
  },
} as const;

/** The first hurdle, or the one in the way, cut so small that one has begun before one knows. */
export function FocusKickstartScreen({ route, navigation }: ScreenProps<'FocusKickstart'>) {
  const t = useT();
  const { agent, target, targetId, mode = 'start' } = route.params;
  const text = texts[mode];
  const title = t(text.title);
  const writing = t(text.writing);

  const kickstart = useKickstart(route.params);
  const { soulId, loading, startLine, said } = kickstart;
  const opening = useTyped(kickstart.openingText.trim());

  // Runs once, on arrival: without a companion id the screen says so and closes itself. As an
  // effect event it reads current values without being a dependency of the effect.
  const arrive = useEffectEvent(() => {
    if (soulId) return;
    showAlert(title, t('角色信息异常'));
    navigation.goBack();
  });
  useEffect(() => arrive(), []);

  const goOn = () => {
    if (!navigation.isFocused()) return; // a second tap
    navigation.goBack();
    if (mode === 'stuck') return;
    // The timer outlives the screen, so the request goes out after the way back has had its 120
    // ms. `held()` is read when it fires: a start line that arrives in the meantime still goes
    // along, and without one it is null.
    setTimeout(() => {
      emitFocusKickstartStartRequested({
        soulId: agent.id ?? null,
        target,
        targetId: targetId ?? null,
        startPoke: startLine.held(),
      });
    }, SCREEN_IS_GONE_MS);
  };

  // `||` and not `??`, because a nickname of mere spaces is trimmed to '' and needs the fallback
  // too.
  const name = agent.nickname?.trim() || t('角色');
  return (
    <FlatScreen
      title={title}
      right={
        <IconButton
          icon="refresh"
          label={t('重新生成')}
          disabled={loading}
          onPress={kickstart.generate}
        />
      }
      bottom={
        <>
          <Text tone="secondary" centred>
            {t(text.hint)}
          </Text>
          <Button
            label={t(text.go)}
            disabled={mode === 'start' && !kickstart.mayStart}
            onPress={goOn}
          />
        </>
      }
    >
      <View style={styles.task}>
        <Avatar name={name} picture={portraitOf(agent)} />
        <Text kind="sectionTitle" lines={2} style={styles.target}>
          {target}
        </Text>
      </View>
      <CompanionCard
        name={name}
        words={opening || (loading ? writing : t(text.nothing))}
        tail={34}
      />
      <Card style={styles.steps}>
        <Text kind="title" role="heading">
          {t(text.list)}
        </Text>
        <StepList kickstart={kickstart} title={title} writing={writing} />
        <Calibration placeholder={t(text.state)} disabled={loading} onAdjust={kickstart.adjustTo} />
      </Card>
      {mode === 'start' && (said.busy || said.text !== '') && (
        <Bubble text={said.text || writing} />
      )}
    </FlatScreen>
  );
}

const styles = StyleSheet.create({
  task: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 8 },
  target: { flex: 1, minWidth: 0 }, // or a long link runs out of the screen
  steps: { gap: 4 },
});
