/*
 * Draws one chat item: a draft as a card that opens it, the user's words as their own bubble, and
 * the companion's words beside a portrait. While a reply has no content yet, moving dots stand in
 * for it. Parts that change on their own, such as the portrait and the revealed length, are read
 * from the talk's store by small inner components.
 */
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { defaultCompanion } from '@/assets/home';
import { portraitOf } from '@/core/companion-media';
import { inOneLine } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Bubble, Card, Text, UI_COLORS } from '@/ui';
import { GOAL_CREATOR_AVATAR_URI } from '../goal-creator';
import type { GoalTalk } from './goal-talk';
import { type ChatDraft, type ChatMessage, DRAFT_BUTTON, type GoalChatItem } from './messages';
import { useGoalTalkState } from './use-goal-talk';

interface ChatRowProps {
  talk: GoalTalk;
  item: GoalChatItem;
  onOpenDraft: (draft: ChatDraft) => void;
}

/** Drawn again only when its own words change. */
export const ChatRow = memo(function ChatRow({ talk, item, onOpenDraft }: ChatRowProps) {
  if (item.type === 'draft') return <DraftCard draft={item} onOpen={() => onOpenDraft(item)} />;
  if (item.role === 'user') return <Bubble mine text={item.content} />;
  return (
    <View style={styles.said}>
      <Portrait talk={talk} />
      <View style={styles.words}>
        {item.content ? <Growing talk={talk} item={item} /> : <Dots />}
      </View>
    </View>
  );
});

function Portrait({ talk }: { talk: GoalTalk }) {
  const partner = useGoalTalkState(talk, (state) => state.partner);
  const { nickname, avatar } = partner ?? {};
  // This avatar value serves as a marker and is swapped for a bundled picture; other avatars go
  // through portraitOf.
  const isCreator = avatar === GOAL_CREATOR_AVATAR_URI;
  const picture = isCreator
    ? defaultCompanion.head
    : avatar && portraitOf({ nickname: nickname ?? '', avatar });
  return <Avatar name={nickname?.trim() || 'AI'} picture={picture} size={28} />;
}

/** What came whole is read as if it were being said. */
function Growing({ talk, item }: { talk: GoalTalk; item: ChatMessage }) {
  const t = useT();
  // Gives a number only to the row being revealed. The others keep getting undefined, so they
  // aren't redrawn at each step, and slice(0, undefined) shows their whole text.
  const shown = useGoalTalkState(talk, ({ revealing }) =>
    revealing?.id === item.id ? revealing.shown : undefined,
  );
  // The marker is replaced before the cut, so it can't appear half revealed.
  const text = item.content.replace(DRAFT_BUTTON, t('生成草案'));
  return <Bubble text={text.slice(0, shown)} />;
}

const STEP_MS = 300;

function Dots() {
  const [count, setCount] = useState(1);
  useEffect(() => {
    // Counts 1, 2, 3 and then 1 again.
    const timer = setInterval(() => setCount((now) => (now % 3) + 1), STEP_MS);
    // Stops the timer when the first words arrive and take the place of the dots.
    return () => clearInterval(timer);
  }, []);
  return <Bubble text={'.'.repeat(count)} />;
}

function DraftCard({ draft, onOpen }: { draft: ChatDraft; onOpen: () => void }) {
  const t = useT();
  return (
    <Card onPress={onOpen} style={styles.draft}>
      <Text kind="title">{t('AI计划草案已生成')}</Text>
      <Text>{inOneLine(t('计划条数：'), String(draft.planDrafts.length))}</Text>
      <Text tone="secondary" long>
        {draft.hint || t('点开看这版草案，不合适我再按你想法重排。')}
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  said: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  words: { flex: 1 },
  draft: { marginLeft: 36, gap: 4, backgroundColor: UI_COLORS.surface },
});
