/*
 * Connects the summary store to the statistics calls. Each request carries the id of whoever is
 * signed in at that moment, and a comment comes either from a direct call or from a job whose
 * result is awaited.
 */
import { taskSummary, taskSummaryChat, taskSummaryChatJob } from '@/core/api/statistics';
import { auth } from '@/core/auth';
import { supportsDurableJobs, waitForAsyncJob } from '@/core/jobs';
import { t } from '@/core/texts';
import { showAlert } from '@/ui';
import { createSummary, type SummaryServer } from './summary';

const server: SummaryServer = {
  summary: (wanted) => taskSummary({ ...wanted, userId: userId() }),
  async comment({ lane, ...wanted }) {
    const about = { ...wanted, userId: userId() };
    // The direct call goes without the lane; it is handed to the job alone.
    if (!(await supportsDurableJobs())) return taskSummaryChat(about);
    return (await waitForAsyncJob(await taskSummaryChatJob({ ...about, lane }))).result;
  },
};

const userId = () => auth.getState().user?.id;

export const openSummary = () =>
  createSummary(
    server,
    () => new Date(),
    () => showAlert(t('加载失败')),
  );
