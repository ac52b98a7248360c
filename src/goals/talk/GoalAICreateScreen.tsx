/*
 * Puts the chat with the companion on one screen: the list, the button that generates a draft, the
 * input field and a menu for deleting the history. All of them share one talk object and subscribe
 * to the parts of its store they need. A draft opened from the list leads to the detail screen.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import type { PlanRoutes } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { FlatScreen, IconButton, ListCard, ListRow, MessageField, Sheet } from '@/ui';
import { ChatList } from './ChatList';
import { GenerateButton } from './GenerateButton';
import type { GoalTalk } from './goal-talk';
import type { ChatDraft } from './messages';
import { deleteHistory } from './opening';
import { sendMessage } from './replies';
import { useGoalTalk, useGoalTalkState } from './use-goal-talk';

/** Two minutes of talk, and a goal has its plan. */
export function GoalAICreateScreen({
  route,
  navigation,
}: NativeStackScreenProps<PlanRoutes, 'GoalAICreate'>) {
  const t = useT();
  // Leaves only while this screen is in front, so a late call can't navigate away from a screen
  // opened above it. Without a screen to go back to, it goes to the list of goals.
  const talk = useGoalTalk(route.params, () => {
    if (!navigation.isFocused()) return;
    if (navigation.canGoBack()) navigation.goBack();
    else navigation.navigate('GoalList');
  });
  const name = useGoalTalkState(talk, ({ partner }) => partner?.nickname?.trim());
  const [menuOpen, setMenuOpen] = useState(false);

  const openDraft = ({ soulId, goalDraft, planDrafts }: ChatDraft) => {
    // The draft's own soulId comes first; otherwise the partner is read at the moment of the
    // press.
    const partner = soulId ?? talk.state.getState().partner?.id;
    if (!partner) return talk.alert(t('角色信息缺失'));
    // No jobId is passed, so the detail screen returns to this talk by going back instead of
    // opening a new one.
    navigation.navigate('GoalAIDraftDetail', { soulId: partner, goalDraft, planDrafts });
  };

  return (
    <FlatScreen
      title={name || t('AI创建任务')}
      right={<IconButton icon="more" label={t('更多操作')} onPress={() => setMenuOpen(true)} />}
      bottom={
        <>
          <GenerateButton talk={talk} />
          <Composer talk={talk} />
        </>
      }
    >
      {(room) => (
        <>
          <ChatList talk={talk} room={room} onOpenDraft={openDraft} />
          <Sheet visible={menuOpen} title={t('更多操作')} onClose={() => setMenuOpen(false)}>
            <ListCard>
              <ListRow
                danger
                label={t('删除历史对话')}
                onPress={() => {
                  setMenuOpen(false);
                  deleteHistory(talk);
                }}
              />
            </ListCard>
          </Sheet>
        </>
      )}
    </FlatScreen>
  );
}

/** Only this is drawn while people type. */
function Composer({ talk }: { talk: GoalTalk }) {
  const t = useT();
  // The typed text lives in the talk's store, where GenerateButton reads it too.
  const draft = useGoalTalkState(talk, (state) => state.draft);
  const busy = useGoalTalkState(talk, (state) => state.busy);
  return (
    <MessageField
      hint={t('输入你的任务和现状...')}
      text={draft}
      onChange={(text) => talk.state.setState({ draft: text })}
      onSend={() => void sendMessage(talk)}
      busy={busy}
    />
  );
}
