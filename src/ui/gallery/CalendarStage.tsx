/*
 * Shows a heatmap of a made-up year, which is built once when the module loads.
 */
import { formatDate } from '@/core/dates';
import { useT } from '@/core/texts/use-texts';
import { Card, FlatScreen, Heatmap, Text } from '..';

const shades = { 0: '#E9EDD8', 1: '#E3F08C', 2: '#CDE650', 3: '#AFCB2E', 4: '#7F9F16' };
/**
 * Months count from 0 and surplus days roll over, so 365 days run from 1 March 2026 to 28 February
 * 2027.
 */
const year = Array.from({ length: 365 }, (_, day) => ({
  date: formatDate(new Date(2026, 2, day + 1)),
  level: ((day * day) % 5) as keyof typeof shades,
}));

export function CalendarStage() {
  const t = useT();
  return (
    <FlatScreen title={t('最近打卡')}>
      <Card style={{ gap: 16 }}>
        <Text kind="title">{t('最近 12 月')}</Text>
        <Heatmap days={year} colours={shades} blank={0} />
      </Card>
    </FlatScreen>
  );
}
