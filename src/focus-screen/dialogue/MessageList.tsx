import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useT } from '@/core/use-texts';
import { Bubble, Text } from '@/ui';
import { useSession } from '../use-session';
import type { FocusDialogueListItem, MessageItem } from './list-items';
import { useShownItems } from './shown-items';
import { talk, useTalk } from './talk';
import { loadFocusDialogueTimeline } from './timeline';

/** All that was said, newest at the bottom. */
export function MessageList() {
  const t = useT();
  const items = useShownItems(talk);
  const loading = useTalk((state) => state.loading !== null);
  const thinking = useTalk((state) => state.sending && state.replyLine === null);
  return (
    <FlatList
      inverted
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item }) => <Row item={item} />}
      onEndReached={() => loadFocusDialogueTimeline(talk, 'older')}
      onEndReachedThreshold={0.1}
      ListHeaderComponent={
        thinking ? (
          <Text tone="secondary" style={styles.thinking}>
            {t('思考中')}
          </Text>
        ) : null
      }
      ListFooterComponent={
        loading && items.length > 0 ? (
          <Text kind="caption" tone="secondary" centred>
            {t('加载中...')}
          </Text>
        ) : null
      }
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

const keyOf = ({ key }: FocusDialogueListItem) => key;

const Row = memo(function Row({ item }: { item: FocusDialogueListItem }) {
  switch (item.type) {
    case 'separator':
      return (
        <Text kind="caption" tone="secondary" centred style={styles.row}>
          {item.label}
        </Text>
      );
    case 'lecture-context':
      return <Text>{item.title}</Text>;
    case 'message':
      return (
        <View style={styles.row}>
          <Message item={item} />
        </View>
      );
  }
});

function Message({ item }: { item: MessageItem }) {
  const { clientOrder, isUser } = item;
  const growing = useSession(({ messages }) =>
    isUser || clientOrder === undefined
      ? undefined
      : messages.find((line) => line.clientOrder === clientOrder)?.text,
  );
  return <Bubble mine={isUser} text={growing ?? item.text} />;
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'flex-end', paddingHorizontal: 16, paddingVertical: 8 },
  row: { marginVertical: 6 },
  thinking: { marginVertical: 6 },
});
