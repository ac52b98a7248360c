import { StyleSheet } from 'react-native';
import { useT } from '@/core/use-texts';
import {
  availableRestSeconds,
  focusEngine,
  formatDuration,
  openTargetSheet,
  shownSeconds,
  toggleRest,
} from '@/focus-engine';
import { Card, Icon, Pressable, Text, TextButton, useInk } from '@/ui';
import { useSession } from './use-session';

export function TaskCard() {
  const t = useT();
  const ink = useInk();
  const target = useSession((session) => session.target);
  const running = useSession((session) => session.running);
  return (
    <Card style={styles.card}>
      <Pressable style={styles.row} onPress={() => openTargetSheet(focusEngine)}>
        <Text bold>{t('任务')}</Text>
        <Text lines={1} style={styles.target}>
          {target || t('请为你们两人设置一个任务……')}
        </Text>
        <Icon name="next" color={ink.text} />
      </Pressable>
      <Clock />
      {running && <RestControl />}
    </Card>
  );
}

function Clock() {
  const time = useSession((session) => formatDuration(shownSeconds(session)));
  return (
    <Text kind="time" centred>
      {time}
    </Text>
  );
}

function RestControl() {
  const t = useT();
  const resting = useSession((session) => session.resting);
  const seconds = useSession((session) =>
    session.resting ? session.restRemainingSeconds : availableRestSeconds(session),
  );
  return (
    <TextButton
      label={`${resting ? t('休息中') : t('可休息时间')} ${formatDuration(seconds)}`}
      onPress={() => toggleRest(focusEngine)}
    />
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  target: { flex: 1 },
});
