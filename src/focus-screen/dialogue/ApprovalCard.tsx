/*
 * Offers the phone back once the companion's review has approved it. The session says whether the
 * phone is kept, the talk whether it was approved and whether taking back is under way.
 */
import { StyleSheet } from 'react-native';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Button, Card, Text } from '@/ui';
import { useSession } from '../use-session';
import { takeBackPhone } from './exit-review';
import { talk, useTalk } from './talk';

/** The companion lets go of the phone: one tap, and it is the person's own again. */
export function ApprovalCard() {
  const t = useT();
  const ownText = useOwnText();
  const isKept = useSession((session) => session.rebateModeEnabled);
  const approved = useTalk(({ review }) => review?.approved);
  const takingBack = useTalk((state) => state.takingBack);
  // Both are needed: once the phone is no longer kept the card goes, even if the approval still
  // stands in the talk.
  if (!isKept || !approved) return null;
  return (
    <Card style={styles.card}>
      <Text long>{ownText('这次可以直接拿回手机，不扣内啡肽。点击后交手机会真正关闭。')}</Text>
      <Button
        label={takingBack ? t('处理中') : t('拿回手机')}
        disabled={takingBack}
        onPress={() => void takeBackPhone(talk)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { marginVertical: 6, gap: 12 } });
