/*
 * Lists the chat items in a scroll view that follows the newest one. Scrolling records whether the
 * end is near, and each change of content or layout size uses that record to decide whether to
 * jump down.
 */
import { useRef } from 'react';
import {
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { Loading } from '@/ui';
import { ChatRow } from './ChatRow';
import type { GoalTalk } from './goal-talk';
import type { ChatDraft } from './messages';
import { useGoalTalkState } from './use-goal-talk';

interface ChatListProps {
  talk: GoalTalk;
  room: ViewStyle;
  onOpenDraft: (draft: ChatDraft) => void;
}

const NEAR_THE_END = 80;

/** All that was said. The newest words are in sight, unless somebody reads back. */
export function ChatList({ talk, room, onOpenDraft }: ChatListProps) {
  const items = useGoalTalkState(talk, ({ chatItems }) => chatItems);
  // A partner whose talk hasn't begun also counts as loading, so an empty list doesn't flash up
  // first.
  const loading = useGoalTalkState(
    talk,
    ({ loading, partner, begun }) => loading || (!!partner && !begun),
  );
  const list = useRef<ScrollView>(null);
  // Starts true so that the first layout lands at the end.
  const atTheEnd = useRef(true);
  const lastOwn = items.findLast((item) => item.type === 'message' && item.role === 'user')?.id;
  const shownOwn = useRef(lastOwn);

  const noteWhere = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    // Content of 1000, scrolled by 550 in a view of 400, leaves 50 below: near enough to follow.
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    atTheEnd.current = below < NEAR_THE_END;
  };
  const follow = () => {
    // A new message of the user's own scrolls down even if they were reading further up.
    const hasWritten = shownOwn.current !== lastOwn;
    shownOwn.current = lastOwn;
    if (atTheEnd.current || hasWritten) list.current?.scrollToEnd({ animated: false });
  };

  if (loading && items.length === 0) return <Loading />;
  return (
    <ScrollView
      ref={list}
      onScroll={noteWhere}
      scrollEventThrottle={50}
      onContentSizeChange={follow}
      onLayout={follow} // the keyboard came
      onTouchEnd={() => Keyboard.dismiss()}
      keyboardDismissMode="interactive"
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[room, styles.talk]}
    >
      {items.map((item) => (
        <ChatRow key={item.id} talk={talk} item={item} onOpenDraft={onOpenDraft} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ talk: { gap: 12 } });
