/*
 * Draws a session as a card for the list, and lends its head and its minutes to the detail view,
 * so that both tell the same about a record. A result of 0 is a success and any other value a
 * failure, for the ground as well as for the words. The minutes are worked out by the helpers from
 * the record and the planned map at each render; nothing is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Icon, Pressable, Text, UI_COLORS, UI_RADIUS, UI_SHADOW } from '@/ui';
import { SessionGround } from '../SessionGround';
import {
  type FocusRecord,
  type PlannedMinutes,
  resolveActualMinutes,
  resolveDisplayDurationMinutes,
} from './record';

interface RecordProps {
  record: FocusRecord;
  /**
   * May still be an empty map when the card is first drawn, since it is read from storage after
   * mounting.
   */
  planned: PlannedMinutes;
}

interface CardProps extends RecordProps {
  width: number;
  onPress: () => void;
}

/**
 * The height is a minimum, so long words can stretch the card: at a width of 174 it begins at
 * about 188.
 */
export function RecordCard({ record, planned, width, onPress }: CardProps) {
  return (
    <Pressable onPress={onPress} style={[styles.card, { width, minHeight: width * 1.08 }]}>
      <View style={[StyleSheet.absoluteFill, styles.ground]}>
        <SessionGround success={record.result === 0} width={width} />
      </View>
      <RecordHead record={record} avatar={36} />
      <View style={styles.line}>
        <View style={styles.icon}>
          <Icon name="target" size={14} color={UI_COLORS.textSecondary} />
        </View>
        <Text bold lines={2} style={styles.words}>
          {record.target || '-'}
        </Text>
      </View>
      <RecordMinutes record={record} planned={planned} />
      <Text kind="caption" tone="secondary" shrink={0.7} style={styles.time}>
        {record.displayTime}
      </Text>
    </Pressable>
  );
}

/** Who was there, and how it went. */
export function RecordHead({ record, avatar }: { record: FocusRecord; avatar: number }) {
  const t = useT();
  // An empty nickname counts as missing in the words beside the avatar; the avatar itself then
  // gets an empty name.
  const { soulNickname, soulAvatar, result } = record;
  return (
    <View style={styles.head}>
      <Avatar
        name={soulNickname ?? ''}
        picture={portraitOf({ nickname: soulNickname, avatar: soulAvatar })}
        size={avatar}
      />
      <View style={styles.words}>
        <Text kind="caption" bold shrink={0.62}>
          {soulNickname || t('未命名')}
        </Text>
        <Text kind="caption" tone={result === 0 ? 'primary' : 'secondary'}>
          {result === 0 ? t('🎉 成功') : t('☹️ 失败')}
        </Text>
      </View>
    </View>
  );
}

/**
 * The first number comes from the record alone, the second from the record and the planned map.
 * Only null or undefined turns into --, so 0 minutes are shown as 0.
 */
export function RecordMinutes({ record, planned }: RecordProps) {
  const t = useT();
  return (
    <View style={styles.line}>
      <Icon name="clock" size={14} color={UI_COLORS.textSecondary} />
      <Text kind="caption" tone="secondary" shrink={0.8} style={styles.words}>
        {t('{{var0}} / {{var1}}分钟', {
          var0: resolveActualMinutes(record) ?? '--',
          var1: resolveDisplayDurationMinutes(record, planned) ?? '--',
        })}
      </Text>
    </View>
  );
}

/**
 * The ground is clipped to the round corners, not the card, which leaves the card's shadow whole.
 */
const styles = StyleSheet.create({
  card: { borderRadius: UI_RADIUS.md, padding: 10, gap: 8, ...UI_SHADOW.sm },
  ground: { borderRadius: UI_RADIUS.md, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  words: { flex: 1 },
  line: { flexDirection: 'row', gap: 6 },
  icon: { height: 20, justifyContent: 'center' },
  time: { marginTop: 'auto', marginRight: 34 }, // the flower stands there
});
