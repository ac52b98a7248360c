/*
 * Lists companions with the days since their last task and a comment on each. The choice of that
 * comment is exported, because the summary screen words its chosen companion by the same rules.
 */
import { StyleSheet, View } from 'react-native';
import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Card, Text, UI_SPACE } from '@/ui';
import type { SummaryChatText } from './summary';
import type { SummaryAgentEntry } from './view-model';

interface Props {
  agents: SummaryAgentEntry[];
  /**
   * Keyed by soulId; a companion without an entry falls back to its own summary.
   */
  comments: Record<string, SummaryChatText>;
}

/** Companions who haven't seen the user today. */
export function Missed({ agents, comments }: Props) {
  const t = useT();
  // The card stays even for an empty list, with a line saying so. The day count is compared with
  // null strictly, since 0 days is a count and must not read as never having met.
  return (
    <Card style={styles.card}>
      <Text kind="title" role="heading">
        {t('冷宫')}
      </Text>
      {agents.length === 0 && <Text tone="secondary">{t('暂无数据~')}</Text>}
      {agents.map((agent) => (
        <View key={agent.soulId} style={styles.row}>
          <Avatar
            name={agent.name}
            picture={portraitOf({ ...agent, nickname: agent.name })}
            size={44}
          />
          <View style={styles.words}>
            <Text bold>{agent.name || t('未命名')}</Text>
            <Text kind="caption" tone="secondary">
              {agent.daysAfterLastTask === null
                ? t('还没有互动过')
                : t('{{var0}}天没有互动', { var0: agent.daysAfterLastTask })}
            </Text>
            <Text long>{commentOf(t, agent, comments)}</Text>
          </View>
        </View>
      ))}
    </Card>
  );
}

/**
 * Also takes no agent at all, and then ends at the placeholder.
 */
export function commentOf(
  t: ReturnType<typeof useT>,
  agent: SummaryAgentEntry | null | undefined,
  comments: Record<string, SummaryChatText>,
) {
  const comment = agent && comments[agent.soulId];
  // Loading is asked first, so an entry marked as both loading and failed reads as loading.
  if (comment?.loading) return t('加载中...');
  if (comment?.failed) return t('加载失败');
  // An empty text falls through as well: first to the agent's trimmed summary, then to the
  // placeholder.
  return comment?.text || agent?.summary?.trim() || t('暂无内容');
}

const styles = StyleSheet.create({
  card: { gap: UI_SPACE.sm },
  row: { flexDirection: 'row', gap: UI_SPACE.sm },
  words: { flex: 1, gap: 2 },
});
