/*
 * Shows one card for each draft job, with a progress bar while it is under way and a close button
 * once it has ended. Title and tap action are worked out from the stored record alone. Closing
 * removes the record from storage; the card goes when the owner of the list reads the jobs again
 * and passes them in.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { dataKey } from '@/core/texts';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Card, IconButton, Shoot, Text } from '@/ui';
import { getGoalCreatorInitialSoul } from '../goal-creator';
import {
  type GoalAiDraftPendingJob,
  isUnderWay,
  removeGoalAiDraftPendingJob,
} from '../jobs/pending-jobs';

/** Drafts that companions work on, and those that wait to be looked at. */
export const DraftJobs = ({ jobs }: { jobs: GoalAiDraftPendingJob[] }) => (
  <View style={styles.jobs}>
    {jobs.map((job) => (
      <DraftJob key={job.jobId} job={job} />
    ))}
  </View>
);

function DraftJob({ job }: { job: GoalAiDraftPendingJob }) {
  const t = useT();
  const title = useTitle(job);
  const open = useOpening(job);
  const underWay = isUnderWay(job);
  return (
    <Card label={title} onPress={open}>
      <View style={styles.head}>
        <Text kind="title" lines={2} style={styles.title}>
          {title}
        </Text>
        {!underWay && (
          <IconButton
            icon="close"
            label={t('删除')}
            size={32}
            onPress={() => void removeGoalAiDraftPendingJob(job.jobId)}
          />
        )}
      </View>
      <Text tone="secondary">{t(dataKey(job.description))}</Text>
      {underWay && <Shoot label={title} ratio={job.progress / 100} style={styles.shoot} />}
    </Card>
  );
}

/**
 * Must fit the title that makeDraft writes. From “AI”正在努力规划中 it takes AI, which is then set into
 * the sentence in the reader's language.
 */
const WORKING = /^“(.+)”正在努力规划中$/;

/** The record's title is Chinese, whoever reads it; a finished draft has one of its own. */
function useTitle({ title, status, goalDraft }: GoalAiDraftPendingJob) {
  const t = useT();
  const ownText = useOwnText();
  // Comes first, so that a failed job never shows the sentence that says it is still being worked
  // on.
  if (status === 'failed') return t('生成草案');
  const name = WORKING.exec(title)?.[1];
  if (goalDraft?.title) return goalDraft.title;
  return name ? ownText('“{{name}}”正在努力规划中', { name }) : title;
}

/** A draft opens; what failed leads back into the talk, where one tap tries again. */
function useOpening({ jobId, soulId, status, goalDraft, planDrafts }: GoalAiDraftPendingJob) {
  const navigation = useNavigation();
  // All three are needed, since the detail screen is opened with the soul's id and the plan
  // drafts; goalDraft may be null.
  if (status === 'completed' && planDrafts && soulId) {
    return () => navigation.navigate('GoalAIDraftDetail', { soulId, goalDraft, planDrafts, jobId });
  }
  const creator = getGoalCreatorInitialSoul();
  // The way back always opens the talk with the creator soul, so a failed job of another soul gets
  // no action. Neither does one that is still under way.
  if (status !== 'failed' || soulId !== creator.id) return;
  return () =>
    navigation.navigate('GoalAICreate', { initialSoulId: creator.id, initialSoul: creator });
}

const styles = StyleSheet.create({
  jobs: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  shoot: { marginTop: 10 },
});
