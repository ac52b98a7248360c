import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { endorphinIcon } from '@/assets/endorphin';
import { useAuth } from '@/core/auth';
import type { FocusResultParams } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { Card, Icon, Text, UI_COLORS } from '@/ui';
import { endorphinText, favorText } from './metrics';

/** What the session has grown. */
export function ResultMetrics({ result }: { result: FocusResultParams }) {
  const t = useT();
  const { user } = useAuth();
  return (
    <View style={styles.pair}>
      <Metric
        icon={<Icon name="heart" solid color={UI_COLORS.accentWarm} />}
        label={t('好感度')}
        value={favorText(result)}
      />
      <Metric
        icon={<Image source={endorphinIcon} style={styles.icon} aria-hidden />}
        label={t('内啡肽')}
        value={endorphinText(user?.zorbelEndorphin, result.endorphinChange)}
      />
    </View>
  );
}

interface MetricProps {
  icon: ReactNode;
  label: string;
  value: string;
}

const Metric = ({ icon, label, value }: MetricProps) => (
  <Card style={styles.metric}>
    {icon}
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
  icon: { width: 24, height: 24 },
  pair: { flexDirection: 'row', gap: 12 },
  metric: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 11 },
});
