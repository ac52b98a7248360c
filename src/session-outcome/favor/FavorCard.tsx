/*
 * Shows one focus record of the favor history, as a card in the list and in full once it is
 * opened. Both take their words for the change from favorText and draw them with FavorChange. The
 * card cuts the last chat to three lines and offers a repair after a failure; the full view shows
 * the whole chat and offers none. Neither keeps state: presses go to the caller's callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import {
  Avatar,
  Button,
  Card,
  Icon,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useWindowSize,
} from '@/ui';
import { FavorChange } from '../FavorChange';
import { type FocusRecord, wasGood } from '../records/record';
import { SessionGround } from '../SessionGround';
import { favorText, formatDetailTime } from './favor';

interface CardProps {
  record: FocusRecord;
  onPress: () => void;
  /**
   * Reached only from a failed record, since a success draws no button for it.
   */
  onRepair: () => void;
}

export function FavorCard({ record, onPress, onRepair }: CardProps) {
  const t = useT();
  // SessionGround works out the picture's height from the width it is given, here the window less
  // UI_SPACE.md on either side: 358 points make it 120 high.
  const { width } = useWindowSize();
  // 0 is the success; every other result is drawn as a failure and can be repaired.
  const success = record.result === 0;
  const target = record.target || '-';
  return (
    <Card label={`${target} ${favorText(record)}`} onPress={onPress} style={styles.card}>
      <View style={[StyleSheet.absoluteFill, styles.ground]}>
        <SessionGround success={success} width={width - 2 * UI_SPACE.md} wide />
      </View>
      <View style={styles.head}>
        <Icon name="target" size={16} color={UI_COLORS.textSecondary} />
        <Text bold shrink={0.62} style={styles.target}>
          {target}
        </Text>
        <FavorChange success={success} good={success} text={favorText(record)} />
      </View>
      {record.lastChat ? (
        <Text tone="secondary" lines={3}>
          {record.lastChat}
        </Text>
      ) : null}
      <View style={styles.foot}>
        <Text kind="caption" tone="secondary">
          {record.displayTime}
        </Text>
        {!success && (
          <Button kind="second" label={t('修复')} onPress={onRepair} style={styles.repair} />
        )}
      </View>
    </Card>
  );
}

/**
 * The tone of the change comes from wasGood here and not from the result alone, as it does on the
 * card.
 */
export function FavorDetail({ record }: { record: FocusRecord }) {
  const t = useT();
  const { soulNickname, soulAvatar, target, lastChat, createTime, result } = record;
  return (
    <View style={styles.detail}>
      <View style={styles.head}>
        <Avatar
          name={soulNickname ?? ''}
          picture={portraitOf({ nickname: soulNickname, avatar: soulAvatar })}
          size={44}
        />
        <Text bold shrink={0.62} style={styles.target}>
          {soulNickname || t('未命名')}
        </Text>
      </View>
      <Text kind="sectionTitle" role="heading">
        {target || '-'}
      </Text>
      {lastChat ? <Text long>{lastChat}</Text> : null}
      <View style={styles.foot}>
        <Text kind="caption" tone="secondary">
          {formatDetailTime(createTime)}
        </Text>
        <FavorChange success={result === 0} good={wasGood(record)} text={favorText(record)} />
      </View>
    </View>
  );
}

/**
 * The foot is at least as high as the repair button, 40, so that a card without the button keeps
 * the same foot. The ground clips its picture to round corners.
 */
const styles = StyleSheet.create({
  card: { gap: UI_SPACE.xs },
  ground: { borderRadius: UI_RADIUS.lg, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs },
  target: { flex: 1 },
  foot: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
  repair: { height: 40, minHeight: 40, borderRadius: UI_RADIUS.pill, paddingHorizontal: 20 },
  detail: { gap: UI_SPACE.sm },
});
