/*
 * Draws one entry of the talk, choosing by its type between a day label, a material card and a
 * bubble. The memoised row is handed fresh props only when the list brings another item object.
 * Words that are still arriving reach the bubble through the session store instead, so the list
 * needn't rebuild its items for them.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Bubble, Card, Text } from '@/ui';
import { useSession } from '../use-session';
import type { FocusDialogueListItem, LectureItem, MessageItem } from './list-items';
import { VoiceButton } from './VoiceButton';
import { hasVoice } from './voice';

/** Drawn once: the list keeps the items of what has not changed. */
export const MessageRow = memo(function MessageRow({ item }: { item: FocusDialogueListItem }) {
  switch (item.type) {
    case 'separator':
      return (
        <Text kind="caption" tone="secondary" centred style={styles.day}>
          {item.label}
        </Text>
      );
    case 'lecture-context':
      return <Material {...item} />;
    case 'message':
      return (
        <View style={[styles.message, item.isHistory && styles.past]}>
          <Message item={item} />
        </View>
      );
  }
});

function Message({ item }: { item: MessageItem }) {
  const { isUser, clientOrder } = item;
  // Selects just the text of the session line with the same clientOrder, so a growing answer
  // redraws its own bubble and not its neighbours. The user's lines, and those without a
  // clientOrder, give undefined and fall back on item.text.
  const growing = useSession(({ messages }) =>
    isUser || clientOrder === undefined
      ? undefined
      : messages.find((line) => line.clientOrder === clientOrder)?.text,
  );
  return (
    <Bubble
      mine={isUser}
      text={growing ?? item.text}
      aside={hasVoice(item) && <VoiceButton item={item} />}
    />
  );
}

function Material({ title }: LectureItem) {
  const t = useT();
  return (
    <Card style={styles.material}>
      <Text kind="caption" tone="secondary">
        {t('已引入材料提问')}
      </Text>
      <Text kind="title" lines={2}>
        {title}
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  day: { paddingVertical: 6 },
  message: { paddingVertical: 6 },
  past: { opacity: 0.92 },
  material: { marginVertical: 6 },
});
