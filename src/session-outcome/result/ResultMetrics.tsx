import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth';
import type { FocusResultParams } from '@/core/routes';
import { useT } from '@/core/use-texts';
import { Card, Icon, type IconName, Text, UI_COLORS } from '@/ui';
import { endorphinText, favorText } from './metrics';

/** What the session has grown. */
export function ResultMetrics({ result }: { result: FocusResultParams }) {
  const t = useT();
  const { user } = useAuth();
  return (
    <View style={styles.pair}>
      <Metric icon="heart" label={t('好感度')} value={favorText(result)} />
      <Metric
        icon="smile"
        label={t('内啡肽')}
        value={endorphinText(user?.zorbelEndorphin, result.endorphinChange)}
      />
    </View>
  );
}

const Metric = ({ icon, label, value }: { icon: IconName; label: string; value: string }) => (
  <Card style={styles.metric}>
    <Icon name={icon} solid={icon === 'heart'} color={UI_COLORS.accentWarm} />
    <View style={{ flex: 1 }}>
      <Text kind="caption" tone="secondary" lines={1}>
        {label}
      </Text>
      <Text
        kind={value.indexOf(' ') > 4 ? 'button' : 'title'}
        shrink={0.62}
        maxFontSizeMultiplier={1}
      >
        {value}
      </Text>
    </View>
  </Card>
);

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 12 },
  metric: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 11 },
});
