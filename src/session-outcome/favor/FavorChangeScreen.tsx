/*
 * Lists how a companion's favor changed, with the present total above. The history made by
 * openFavorHistory holds the total, the busy flag and the paged list; the screen itself keeps only
 * which record is open. A press on a card opens the record in a dialog, and a repair goes back to
 * the history, whose changed state draws the screen anew.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { RouteAgent, ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { FlatScreen, Icon, Loading, Text, UI_COLORS, UI_SPACE } from '@/ui';
import { ClosableCard } from '../ClosableCard';
import { MoreComing, Nothing } from '../paged-list-ends';
import { type FocusRecord, recordKey } from '../records/record';
import { usePagedList } from '../use-paged-list';
import { openFavorHistory } from './app-favor';
import { FavorCard, FavorDetail } from './FavorCard';

export function FavorChangeScreen({ route }: ScreenProps<'FavorChange'>) {
  const { agent } = route.params;
  // The history is made once per mount, so the key must change with the companion; without it
  // another agent would still see the first one's records. It is the same id by which the server
  // is asked.
  return <History key={agent.id ?? agent.modelId} agent={agent} />;
}

function History({ agent }: { agent: RouteAgent }) {
  const t = useT();
  // Made in the initializer, so that drawing again doesn't start a new history and lose the loaded
  // pages.
  const [history] = useState(() => openFavorHistory(agent));
  const { total, busy } = useStore(history.state);
  const { list, items, loading, loadingMore, failed } = usePagedList(() => history.list);
  // Null closes the card, which goes on showing the last record while it fades.
  const [selected, setSelected] = useState<FocusRecord | null>(null);
  return (
    <FlatScreen title={t('好感度变化')}>
      {(room) => (
        <>
          <FlatList
            data={items}
            keyExtractor={recordKey}
            renderItem={({ item }) => (
              <FavorCard
                record={item}
                onPress={() => setSelected(item)}
                onRepair={() => history.startRepair(item)}
              />
            )}
            contentContainerStyle={[styles.content, room]}
            onEndReached={() => list.loadMore()}
            onEndReachedThreshold={0.4}
            ListHeaderComponent={<Total favor={total} />}
            ListEmptyComponent={<Nothing loading={loading} failed={failed} retry={list.load} />}
            ListFooterComponent={loadingMore ? <MoreComing /> : null}
          />
          {busy && (
            <View style={styles.busy}>
              <Loading />
            </View>
          )}
          <ClosableCard shown={selected} onClose={() => setSelected(null)}>
            {(record) => <FavorDetail record={record} />}
          </ClosableCard>
        </>
      )}
    </FlatScreen>
  );
}

/**
 * Takes the total from the history's state, not from a sum of the loaded records, which may be
 * only the first pages.
 */
const Total = ({ favor }: { favor: number }) => (
  <View style={styles.total}>
    <Icon name="heart" size={28} solid color={UI_COLORS.accentWarm} />
    <Text kind="time">{favor}</Text>
  </View>
);

/**
 * The content grows to the list's full height even when there are few records. The busy layer lies
 * over the list, so its cards take no presses meanwhile.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: UI_SPACE.sm },
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.xs,
    paddingVertical: UI_SPACE.xs,
  },
  busy: {
    ...StyleSheet.flatten(StyleSheet.absoluteFill),
    backgroundColor: 'rgba(253, 254, 249, 0.7)',
  },
});
