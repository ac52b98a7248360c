/*
 * Shows the selected record in a card that can be closed: its head and minutes as in the list,
 * then the rating, the talk and the change in favour. The parent owns the selection and clears it
 * through onClose, while ClosableCard hands the record to be drawn to Detail. Thread makes a
 * conversation of the record's last chat, the user's note and the reply to it. Nothing can be
 * changed here.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Text, UI_COLORS, UI_RADIUS, UI_SPACE, UI_TINTS } from '@/ui';
import { ClosableCard } from '../ClosableCard';
import { FavorChange } from '../FavorChange';
import { CompletionQualityRating } from '../quality/CompletionQualityRating';
import { RecordHead, RecordMinutes } from './RecordCard';
import {
  type FocusRecord,
  favorText,
  formatListTime,
  type PlannedMinutes,
  qualityOf,
  wasGood,
} from './record';

interface DetailProps {
  record: FocusRecord;
  planned: PlannedMinutes;
}

/** All that is left of a session, and what the two of them said about it. */
export function RecordDetail({
  record,
  planned,
  onClose,
}: {
  /**
   * Null while no record is selected.
   */
  record: FocusRecord | null;
  planned: PlannedMinutes;
  onClose: () => void;
}) {
  // Detail draws the record that the card hands over, not the prop, so it need not deal with null.
  return (
    <ClosableCard shown={record} onClose={onClose}>
      {(shown) => <Detail record={shown} planned={planned} />}
    </ClosableCard>
  );
}

function Detail({ record, planned }: DetailProps) {
  // Without a rating the whole row is left out, rather than shown as not rated; without onChange
  // it can only be read.
  const quality = qualityOf(record);
  return (
    <View style={styles.detail}>
      <RecordHead record={record} avatar={44} />
      <Text kind="sectionTitle" role="heading">
        {record.target || '-'}
      </Text>
      <RecordMinutes record={record} planned={planned} />
      {quality && <CompletionQualityRating value={quality} compact />}
      <Thread record={record} />
      <View style={styles.foot}>
        <Text kind="caption" tone="secondary">
          {formatListTime(record.createTime)}
        </Text>
        <FavorChange
          good={wasGood(record)}
          success={record.result === 0}
          text={favorText(record)}
        />
      </View>
    </View>
  );
}

/**
 * The companion's first bubble is always there, with set words if no chat was kept. A note without
 * a reply is followed by a line that it is being read; once there is a reply, that takes the
 * line's place.
 */
function Thread({
  record: { soulNickname, lastChat, reviewNote, reviewReply },
}: {
  record: FocusRecord;
}) {
  const t = useT();
  // An empty nickname counts as missing too, and the same name stands over the first words and the
  // reply.
  const name = soulNickname || t('角色昵称');
  return (
    <View style={styles.thread}>
      <Said by={name} words={lastChat || t('这次专注已经记录下来。')} style={styles.companion} />
      {reviewNote ? <Said by={t('我')} words={reviewNote} style={styles.user} /> : null}
      {reviewReply ? (
        <Said by={name} words={reviewReply} style={styles.reply} />
      ) : (
        reviewNote && (
          <Text kind="caption" tone="secondary">
            {t('角色正在看你的复盘。')}
          </Text>
        )
      )}
    </View>
  );
}

/**
 * The given style comes after the common one, so it sets the side and colour and would win where
 * both name the same property.
 */
const Said = ({ by, words, style }: { by: string; words: string; style: object }) => (
  <View style={[styles.bubble, style]}>
    <Text kind="caption" tone="secondary">
      {by}
    </Text>
    <Text long>{words}</Text>
  </View>
);

const styles = StyleSheet.create({
  detail: { gap: UI_SPACE.sm },
  thread: { gap: UI_SPACE.xs },
  bubble: { borderRadius: UI_RADIUS.sm, paddingVertical: 10, paddingHorizontal: 12, gap: 2 },
  companion: { backgroundColor: UI_COLORS.surfaceMuted, alignSelf: 'flex-start', minWidth: '60%' },
  user: { backgroundColor: UI_TINTS.gift, alignSelf: 'flex-end', maxWidth: '84%' },
  reply: { borderWidth: 1.5, borderColor: UI_COLORS.line, alignSelf: 'flex-start' },
  foot: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
});
