import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { rootOverlays } from '@/core/root-overlays';
import { useT } from '@/core/use-texts';
import { Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';

export function RootOverlays() {
  const t = useT();
  const { notice, endingTask } = useStore(rootOverlays);
  return (
    <>
      <View style={styles.noticeRoom} aria-live="polite">
        {notice !== '' && (
          <View style={styles.notice}>
            <Text centred style={{ color: UI_COLORS.page }}>
              {notice}
            </Text>
          </View>
        )}
      </View>
      {endingTask && (
        <View style={styles.dark}>
          <View style={styles.card}>
            <ActivityIndicator color={UI_COLORS.accent} />
            <Text>{t('正在结束任务...')}</Text>
          </View>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  noticeRoom: {
    position: 'absolute',
    top: 56,
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  notice: {
    maxWidth: '84%',
    paddingVertical: UI_SPACE.sm,
    paddingHorizontal: UI_SPACE.md,
    borderRadius: UI_RADIUS.md,
    backgroundColor: 'rgba(10, 0, 0, 0.82)',
  },
  dark: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.overlay,
  },
  card: {
    alignItems: 'center',
    gap: UI_SPACE.sm,
    padding: UI_SPACE.xl,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
  },
});
