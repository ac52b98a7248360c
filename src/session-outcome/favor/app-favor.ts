/*
 * Connects the favor history to the app's server calls, dialogs and events, which it receives as
 * arguments so that tests can replace them.
 */
import { getUserInfoByToken } from '@/core/api/accounts';
import { soulList } from '@/core/api/companions';
import { listFavorChange } from '@/core/api/statistics';
import { fixFavor, getEndorphinQuantityConsumed } from '@/core/api/tasks';
import { refreshUser } from '@/core/auth';
import { emitAgentUpdated } from '@/core/events';
import type { RouteAgent } from '@/core/routes';
import { t } from '@/core/texts';
import { showAlert } from '@/ui';
import { createFavorHistory } from './favor-history';

export const openFavorHistory = (agent: RouteAgent) =>
  createFavorHistory(agent, {
    server: {
      // The id is set after the page's own fields, so nothing in the page can override it.
      listFavorChange: (page) =>
        listFavorChange({ ...page, soulId: Number(agent.id ?? agent.modelId) }),
      soulList: (page) => soulList(page),
      price: (duration) => getEndorphinQuantityConsumed({ duration }),
      balance: async () => (await getUserInfoByToken()).zorbelEndorphin,
      async repair(id) {
        // Only this call decides whether the repair succeeded; refreshing the user is not awaited,
        // and its failure is ignored.
        await fixFavor({ id });
        refreshUser().catch(() => {}); // the balance comes with the next look
      },
    },
    alert: showAlert,
    // Cancelling calls nothing back, so the history can't wait for an answer.
    confirm: (title, message, onPress) =>
      showAlert(title, message, [
        { text: t('取消'), style: 'cancel' },
        { text: t('确定'), onPress },
      ]),
    announce: emitAgentUpdated,
  });
