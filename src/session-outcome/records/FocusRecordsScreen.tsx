/*
 * Lists finished sessions in two columns, page by page, and opens one of them in a card above the
 * list. The route's agent narrows the list to one companion; without it the sessions of all are
 * asked for. The paged list loads the server's records and reads them with finishedRecord, while
 * the planned minutes come separately from the device's storage. Cards and detail get the same
 * map, so both show the same length for a session.
 */
import { useEffect, useState } from 'react';
import { FlatList } from 'react-native';
import { taskList } from '@/core/api/statistics';
import { createPagedList } from '@/core/paged-list';
import type { ScreenProps } from '@/core/routes';
import { getJson, STORAGE_KEYS } from '@/core/storage';
import { useT } from '@/core/texts/use-texts';
import { FlatScreen, useWindowSize } from '@/ui';
import { MoreComing, Nothing } from '../paged-list-ends';
import { usePagedList } from '../use-paged-list';
import { RecordCard } from './RecordCard';
import { RecordDetail } from './RecordDetail';
import {
  type FocusRecord,
  finishedRecord,
  formatListTime,
  type PlannedMinutes,
  readPlannedMinutes,
  recordKey,
} from './record';

/** What became of each session: with one companion, or with all. */
export function FocusRecordsScreen({ route }: ScreenProps<'FocusRecords'>) {
  const { agent } = route.params ?? {};
  const soulId = agent?.id ?? agent?.modelId;
  // Another companion means another key, and so a fresh Records: the pages, the selection and the
  // list made for the former one are dropped.
  return <Records key={soulId} soulId={soulId ? Number(soulId) : undefined} />;
}

function Records({ soulId }: { soulId?: number }) {
  const t = useT();
  const { width } = useWindowSize();
  const planned = usePlannedMinutes();
  const [selected, setSelected] = useState<FocusRecord | null>(null);
  const { list, items, loading, loadingMore, failed } = usePagedList(() =>
    createPagedList({
      // Without a companion the field is left out altogether instead of being sent as undefined.
      load: (page) => taskList({ ...page, ...(soulId && { soulId }) }),
      read: finishedRecord(formatListTime),
    }),
  );
  // Two cards share a row: on a width of 390 each gets 174, and space-between puts the rest of the
  // row between them.
  const card = (width - 42) / 2;
  return (
    <FlatScreen title={t('专注记录')}>
      {(room) => (
        <>
          <FlatList
            data={items}
            numColumns={2}
            initialNumToRender={5} // rows, as many as a phone shows
            keyExtractor={recordKey}
            renderItem={({ item }) => (
              <RecordCard
                record={item}
                planned={planned}
                width={card}
                onPress={() => setSelected(item)}
              />
            )}
            columnWrapperStyle={columns}
            contentContainerStyle={[content, room]}
            onEndReached={() => list.loadMore()}
            onEndReachedThreshold={0.4}
            ListEmptyComponent={<Nothing loading={loading} failed={failed} retry={list.load} />}
            ListFooterComponent={loadingMore ? <MoreComing /> : null}
          />
          <RecordDetail record={selected} planned={planned} onClose={() => setSelected(null)} />
        </>
      )}
    </FlatScreen>
  );
}

/**
 * Empty at first and filled once after mounting, so the list need not wait for storage, and a
 * card's length may still change when the map arrives.
 */
function usePlannedMinutes() {
  const [planned, setPlanned] = useState<PlannedMinutes>({});
  useEffect(() => {
    // The answer from storage may come after the screen has closed; it is then ignored.
    let isOpen = true;
    getJson(STORAGE_KEYS.focusTaskPlanDurationMap)
      .then((stored) => isOpen && setPlanned(readPlannedMinutes(stored)))
      .catch(() => {}); // then the server's lengths are shown
    return () => {
      isOpen = false;
    };
  }, []);
  return planned;
}

const columns = { justifyContent: 'space-between' } as const;
/**
 * flexGrow gives the content at least the height of the list, so what stands in for an empty list
 * has room.
 */
const content = { flexGrow: 1, gap: 10 };
