/*
 * Draws a card with a year of check-ins as a shaded map, and a press on it leads to the summary.
 * The hook below asks for the days each time the tab gains focus, and what it returns passes
 * through `shadedDays` for order and shade before the map gets it. Until an answer for the present
 * token holds any days, an empty year fills the map, so the card is never without cells.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { type ActivityHeatmapDay, activityHeatmap } from '@/core/api/statistics';
import { useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import { isNetworkFailure } from '@/core/reason';
import { t } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Heatmap, showFailure, Text } from '@/ui';
import { buildEmptyActivityHeatmapDays, shadedDays } from './activity';
import type { TabSizes } from './sizes';

/**
 * The keys are the levels from 0 to 4 that `shadedDays` hands out; a level without a colour here
 * would have none.
 */
const SHADES = { 0: '#E9EDD8', 1: '#E3F08C', 2: '#CDE650', 3: '#AFCB2E', 4: '#7F9F16' };

/** The last year at a glance; a tap tells more. */
export function ActivityHeatmapCard({ sizes: { cards, day } }: { sizes: TabSizes }) {
  const t = useT();
  const days = useActivity();
  return (
    <Card
      label={t('最近打卡')}
      onPress={() => navigate('FocusSummary')}
      style={{ marginTop: cards.next, borderRadius: cards.radius, padding: cards.inset }}
    >
      <Text kind="title" role="heading">
        {t('最近打卡')}
      </Text>
      <View style={{ marginTop: cards.next }}>
        <Heatmap days={shadedDays(days)} colours={SHADES} blank={0} cell={day} />
      </View>
    </Card>
  );
}

/** Comes anew whenever the tab is opened, for there may have been a session. */
function useActivity() {
  const { token } = useAuth();
  // The token is kept beside the days so that one account's year is not shown under another after
  // a change of sign-in.
  const [found, setFound] = useState<{ token: string; days: ActivityHeatmapDay[] } | null>(null);
  const [emptyYear] = useState(buildEmptyActivityHeatmapDays);
  useFocusEffect(
    useCallback(() => {
      // Set to false when the tab loses focus or the token changes; a late answer or failure is
      // then ignored, and the next focus asks again.
      let isHere = true;
      if (token) {
        activityHeatmap({ days: 365 })
          .then((answer) => isHere && setFound({ token, days: answer?.days ?? [] }))
          .catch((failure) => {
            // The companions beside it tell of a lost network.
            if (isHere && !isNetworkFailure(failure)) showFailure(t('加载打卡失败'))(failure);
          });
      }
      return () => {
        isHere = false;
      };
    }, [token]),
  );
  // Signed out, `token` matches no stored answer, and an answer without days counts as none: both
  // give the empty year.
  return found && found.token === token && found.days.length > 0 ? found.days : emptyYear;
}
