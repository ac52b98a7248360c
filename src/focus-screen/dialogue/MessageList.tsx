import { useEffect, useRef } from 'react';
import {
  ActivityIndicator,
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { announce, Text, UI_COLORS } from '@/ui';
import { useSession } from '../use-session';
import { ApprovalCard } from './ApprovalCard';
import type { FocusDialogueListItem } from './list-items';
import { MessageRow } from './MessageRow';
import { useShownItems } from './shown-items';
import { talk, useTalk } from './talk';
import { loadFocusDialogueTimeline } from './timeline';

/** All that was said. It is drawn from its end, so the newest words are there at once. */
export function MessageList() {
  const items = useShownItems(talk);
  const sending = useTalk((state) => state.sending);
  const list = useRef<FlatList<FocusDialogueListItem>>(null);
  const oldest = items.at(-1)?.key;
  const shownOldest = useRef(oldest);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever is added, the newest words are in sight
  useEffect(() => {
    const isOlderPage = oldest !== shownOldest.current;
    shownOldest.current = oldest;
    // Whoever reads back stays where they are.
    if (!isOlderPage) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [items.length, sending, oldest]);

  useAnswerHeard(items, sending);

  return (
    <View role="group" style={styles.list} {...readInOrder(items)}>
      <FlatList
        ref={list}
        inverted
        data={items}
        keyExtractor={keyOf}
        renderItem={renderRow}
        onScroll={loadMoreAtTheTop}
        scrollEventThrottle={16}
        windowSize={7}
        maxToRenderPerBatch={5} // or a long talk stutters under a fast finger
        ListHeaderComponent={Newest}
        ListFooterComponent={items.length > 0 ? LoadingMore : null}
        ListEmptyComponent={NothingSaid}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      />
    </View>
  );
}

/** Screen readers hear an answer when it is whole. */
function useAnswerHeard(items: FocusDialogueListItem[], sending: boolean) {
  const name = useSession(({ agent }) => agent?.nickname?.trim());
  const wasSending = useRef(false);
  useEffect(() => {
    const newest = items.find((item) => item.type === 'message');
    if (wasSending.current && !sending && newest && !newest.isUser) {
      announce(`${name}: ${newest.text}`);
    }
    wasSending.current = sending;
  }, [sending, items, name]);
}

const READ_AT_ONCE = 200;

/** The list is drawn upside down; a browser's screen readers take it the right way up. */
const readInOrder = (items: FocusDialogueListItem[]) =>
  ({
    'aria-owns': items
      .slice(0, READ_AT_ONCE)
      .map(({ key }) => idOf(key))
      .reverse()
      .join(' '),
  }) as object;

const idOf = (key: string) => `line-${key.replace(/\W/g, '-')}`;

const keyOf = ({ key }: FocusDialogueListItem) => key;
const renderRow = ({ item }: { item: FocusDialogueListItem }) => (
  <View id={idOf(item.key)}>
    <MessageRow item={item} />
  </View>
);

const NEAR_THE_TOP = 24;

function loadMoreAtTheTop({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
  const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
  const above = contentSize.height - layoutMeasurement.height - contentOffset.y;
  if (above <= NEAR_THE_TOP) loadFocusDialogueTimeline(talk, 'older');
}

/** Below all that was said. */
const Newest = () => (
  <>
    <Thinking />
    <ApprovalCard />
  </>
);

/** Takes the place of the answer until its first words come. */
function Thinking() {
  const t = useT();
  const thinking = useTalk((state) => state.sending && state.replyLine === null);
  if (!thinking) return null;
  return (
    <View style={styles.thinking}>
      <ActivityIndicator size="small" color={UI_COLORS.textSecondary} />
      <Text tone="secondary">{t('思考中')}</Text>
    </View>
  );
}

/** Keeps its line, so that nothing moves when it comes and goes. */
function LoadingMore() {
  const t = useT();
  const loading = useTalk((state) => state.loading !== null);
  return (
    <Text kind="caption" tone="secondary" centred>
      {loading ? t('加载中...') : ' '}
    </Text>
  );
}

/** The list hands in what turns it the right way up. */
function NothingSaid({ style }: { style?: StyleProp<ViewStyle> }) {
  const t = useT();
  const loading = useTalk((state) => state.loading !== null);
  return (
    <View style={[style, styles.nothing]}>
      <Text tone="secondary" centred>
        {loading ? t('加载中...') : t('说说你卡在哪里，我会帮你继续推进。')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    paddingHorizontal: 16,
    paddingTop: 46, // the list is upside down: room for what stands above the field
  },
  thinking: { height: 56, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16 },
  nothing: { paddingVertical: 24 },
});
