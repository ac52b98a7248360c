/*
 * Shows a companion's letters in two columns, with an invitation to write and a month filter above
 * them. The store behind `useDiary` holds the month, the letter being asked about and the offer,
 * while the rows come from `useDiaryRows`. A tap either opens a letter for reading or starts
 * unlocking it; an offer from the store brings up the sheet, whose answer goes back to the same
 * diary. Which letter is being read is local to the screen.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { resolveSoulKey } from '@/core/companion-kinds';
import { navigate } from '@/core/navigation';
import type { RouteAgent, ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  Empty,
  FlatScreen,
  Icon,
  Loading,
  Pressable,
  Text,
  UI_RADIUS,
  UI_SPACE,
  useWindowSize,
} from '@/ui';
import type { Diary } from './diary';
import { LetterCard } from './LetterCard';
import { LetterDetail } from './LetterDetail';
import { MonthPicker } from './MonthPicker';
import { monthName } from './month-name';
import { papers } from './paper';
import type { DiaryRow } from './rows';
import { UnlockSheet } from './UnlockSheet';
import { useDiary, useDiaryRows } from './use-diary';

/** The letters that one companion and the user have written to each other. */
export function AgentDiaryScreen({ route }: ScreenProps<'AgentDiary'>) {
  const { agent } = route.params;
  // The key mounts everything anew for another companion, so an opened letter or a month picker of
  // the previous one is not carried over.
  return <Letters key={resolveSoulKey(agent)} agent={agent} />;
}

function Letters({ agent }: { agent: RouteAgent }) {
  const t = useT();
  // A card gets half of what is left after two `md` margins and one `sm` gap. That gap has to
  // agree with the one in `styles.columns`, or the two cards no longer fill the row.
  const { width } = useWindowSize();
  // Its methods are handed on below as bare functions, so they have to work without `this`.
  const diary = useDiary(agent);
  // `asked` is compared with each row's date, so it marks the letters of one day. Without an offer
  // the sheet gets a null cost.
  const { asked, offer } = useStore(diary.state);
  // Missing rows mean loading, whereas an empty list means that there are no letters.
  const rows = useDiaryRows(diary);
  // This holds the row as it was when tapped; null closes the detail.
  const [read, setRead] = useState<DiaryRow | null>(null);
  return (
    <FlatScreen title={t('Orlenza传讯')}>
      {(room) => (
        <>
          <FlatList
            data={rows}
            numColumns={2}
            keyExtractor={({ date, type }) => `${date} ${type}`}
            renderItem={({ item }) => (
              <LetterCard
                row={item}
                agent={agent}
                width={(width - 2 * UI_SPACE.md - UI_SPACE.sm) / 2}
                asked={asked === item.date}
                onPress={() => {
                  // An open letter is read, a locked one begins to unlock, and one that is already
                  // opening ignores further taps, so a second tap sends no second request.
                  if (!item.isLock) setRead(item);
                  else if (!item.isOpening) void diary.unlock(item.date);
                }}
              />
            )}
            columnWrapperStyle={styles.columns}
            contentContainerStyle={[styles.content, room]}
            ListHeaderComponent={<Head diary={diary} />}
            ListEmptyComponent={rows ? <Empty text={t('暂无传讯')} /> : <Loading />}
          />
          <LetterDetail letter={read} agent={agent} onClose={() => setRead(null)} />
          <UnlockSheet cost={offer?.cost ?? null} onCancel={diary.refuse} onConfirm={diary.agree} />
        </>
      )}
    </FlatScreen>
  );
}

/**
 * The list gets this as an element and not as an inline component, which would be a new type on
 * each render and lose `choosing`.
 */
function Head({ diary }: { diary: Diary }) {
  const t = useT();
  // Selecting `shown` alone keeps changes to the offer from causing a render through this
  // subscription.
  const shown = useStore(diary.state, (state) => state.shown);
  const [choosing, setChoosing] = useState(false);
  return (
    <View style={styles.head}>
      <View style={styles.invitation}>
        <Text style={styles.words}>
          {t(
            '我们有多久没写过信了？在这张跨越时空的纸上，写下你的生活、进步、心得，ta会读到，也会记得。',
          )}
        </Text>
        <Pressable
          label={t('写传讯')}
          onPress={() => navigate('DiaryWrite', { agentId: diary.soulId })}
          style={styles.write}
        >
          <Icon name="pencil" size={18} color="#FFFFFF" />
          <Text bold shrink={0.8} style={styles.writeLabel}>
            {t('写给ta，也写给自己')}
          </Text>
        </Pressable>
      </View>
      <Pressable label={t('筛选月份')} onPress={() => setChoosing(true)} style={styles.month}>
        <Text kind="sectionTitle">{monthName(t, shown.month)}</Text>
        <Icon name="down" size={18} />
      </Pressable>
      <MonthPicker
        visible={choosing}
        shown={shown}
        onChoose={diary.showMonth}
        onClose={() => setChoosing(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: UI_SPACE.sm },
  columns: { gap: UI_SPACE.sm },
  head: { gap: UI_SPACE.xs },
  invitation: {
    alignItems: 'flex-start',
    gap: UI_SPACE.sm,
    padding: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: papers[1].ground,
  },
  words: { lineHeight: 21 },
  write: {
    maxWidth: '100%',
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xs,
    paddingHorizontal: 18,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: '#2B2113',
  },
  writeLabel: { color: '#FFFFFF' },
  month: {
    alignSelf: 'flex-start',
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xxs,
    paddingHorizontal: UI_SPACE.xs,
  },
});
