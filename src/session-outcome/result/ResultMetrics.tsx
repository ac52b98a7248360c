/*
 * Shows the favor and the endorphin balance after a session, counting towards them after a
 * success. Favor counts from a start worked out from the result; endorphins count from the balance
 * seen at the first render to the current one, once settled is true. Both run through useCount,
 * which owns the timers and takes its steps and texts from the counting helpers.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { endorphinIcon } from '@/assets/endorphin';
import { useAuth } from '@/core/auth';
import type { FocusResultParams } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { Card, Icon, Text, UI_COLORS } from '@/ui';
import { type Count, countedText, stepsOf } from './counting';
import { endorphinText, favorText } from './metrics';

interface ResultMetricsProps {
  result: FocusResultParams;
  /** The server has told what is in the purse now, or could not. */
  settled: boolean;
  later: number;
}

/** What the session has grown. */
export function ResultMetrics({ result, settled, later }: ResultMetricsProps) {
  const t = useT();
  const { user } = useAuth();
  const { success, totalFavor, favorChange, endorphinChange } = result;
  const balance = user?.zorbelEndorphin;
  // No setter is kept, so this stays the first balance while the user is refreshed.
  const [known] = useState(balance);
  const favor = favorText(result);
  const endorphin = endorphinText(balance, endorphinChange);

  // A total of 12 with a change of 3 counts from 9; after a failure start and end are equal, so
  // the text stands at once.
  const grown = success ? Math.abs(Number(favorChange) || 0) : 0;
  const total = Number(totalFavor) || 0;
  const shownFavor = useCount({ from: total - grown, to: total, text: favor }, true, later);
  const [before, now] = [numberOf(known), numberOf(balance)];
  // After a success the step stays 0 until settled, so the old number stands even if the balance
  // is already new.
  const counts = { from: success ? before : now, to: now, text: settled ? endorphin : String(now) };
  const shownEndorphin = useCount(counts, settled, later);
  return (
    <View style={styles.pair}>
      <Metric
        icon={<Icon name="heart" solid color={UI_COLORS.accentWarm} />}
        label={t('好感度')}
        value={shownFavor}
      />
      <Metric
        icon={<Image source={endorphinIcon} style={styles.icon} aria-hidden />}
        label={t('内啡肽')}
        value={shownEndorphin}
      />
    </View>
  );
}

const numberOf = (balance: number | string | undefined) =>
  Math.trunc(Number(String(balance ?? '').replace(/\s/g, ''))) || 0;

const COUNT_AFTER_MS = 1300;
const STEP_MS = 70;

/** Digits change, they do not roll. */
function useCount(count: Count, ready: boolean, later: number) {
  const [step, setStep] = useState(0);
  const [since] = useState(Date.now);
  const calm = useReducedMotion();
  const steps = calm ? 0 : stepsOf(count);
  useEffect(() => {
    if (!ready || step >= steps) return;
    // The first wait runs from mounting, so time spent on the server's answer is taken off it:
    // ready after 1000 ms with later at 0 leaves 300 ms. Further steps follow 70 ms apart.
    const wait = step > 0 ? STEP_MS : since + COUNT_AFTER_MS + later - Date.now();
    const timer = setTimeout(() => setStep(step + 1), Math.max(0, wait));
    return () => clearTimeout(timer);
  }, [ready, step, steps, since, later]);
  return calm ? count.text : countedText(count, step);
}

interface MetricProps {
  icon: ReactNode;
  label: string;
  value: string;
}

/**
 * Only the part before the space picks the text kind: "1305 (+6)" keeps the title, "12305 (+6)"
 * takes the button kind.
 */
const Metric = ({ icon, label, value }: MetricProps) => (
  <Card style={styles.metric}>
    {icon}
    <View style={{ flex: 1 }}>
      <Text kind="caption" tone="secondary" lines={1}>
        {label}
      </Text>
      <Text
        kind={value.split(' ')[0]!.length > 4 ? 'button' : 'title'}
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
