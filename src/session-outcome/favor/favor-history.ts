/*
 * Keeps one companion's favor total beside a paged list of the sessions that changed it, and lets
 * a session be repaired at a cost. Loading the first page refreshes the total as well, so the two
 * are brought up to date together. A repair goes in two steps, first price and balance, then the
 * call itself once the person agrees, and both take the same `busy` flag.
 */
import { createStore } from 'zustand/vanilla';
import type { AgentRecord } from '@/core/api/companions';
import type { FocusTask } from '@/core/api/statistics';
import type { Page, PageRequest } from '@/core/api/wire';
import type { AgentChange } from '@/core/events';
import { createPagedList } from '@/core/paged-list';
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import { type FocusRecord, finishedRecord } from '../records/record';
import { formatListTime } from './favor';

export interface FavorServer {
  listFavorChange: (page: PageRequest) => Promise<Partial<Page<FocusTask>>>;
  soulList: (page: PageRequest) => Promise<Partial<Page<AgentRecord>>>;
  price: (minutes: number) => Promise<unknown>;
  balance: () => Promise<unknown>;
  repair: (id: number) => Promise<unknown>;
}

export interface FavorSurroundings {
  server: FavorServer;
  alert: (title: string, message?: string) => void;
  /** Goes on only when the person agrees. */
  confirm: (title: string, message: string, onAgree: () => void) => void;
  /** Home and the companion's page follow. */
  announce: (agent: AgentChange) => void;
}

/** What somebody means to a companion, and what it was won and lost by. */
export function createFavorHistory(
  { id, modelId, favor }: AgentChange,
  { server, alert, confirm, announce }: FavorSurroundings,
) {
  // Either may be missing, so one value stands for the companion; with neither, the total stays as
  // it was handed in.
  const identity = id ?? modelId;
  const state = createStore(() => ({ total: favor || 0, busy: false }));
  const list = createPagedList({
    async load(page) {
      if (page.pageIndex === 1) await refreshTotal().catch(() => {}); // the old one still serves
      return server.listFavorChange(page);
    },
    read: finishedRecord(formatListTime),
  });

  async function refreshTotal() {
    if (!identity) return;
    const { data } = await server.soulList({ pageIndex: 1, pageSize: 3000 });
    // The identity may be an id or a modelId, so both are tried. A modelId is compared as text, so
    // 12 and '12' match.
    const agent = data?.find(
      (each) => each.id === identity || String(each.modelId) === String(identity),
    );
    if (!agent) return;
    state.setState({ total: agent.favor || 0 });
    announce(agent);
  }

  /** A second tap while the first is at work does nothing. */
  async function whileBusy(failure: string, work: () => Promise<void>) {
    if (state.getState().busy) return;
    state.setState({ busy: true });
    try {
      await work();
    } catch (error) {
      alert(failure, reasonOf(error));
    } finally {
      state.setState({ busy: false });
    }
  }

  async function startRepair({ id: taskId, duration }: FocusRecord) {
    if (!taskId || !duration) return alert(t('无法修复'));
    await whileBusy(t('获取内啡肽失败'), async () => {
      const price = await server.price(duration);
      // A balance that can't be read as a number counts as 0.
      const balance = Number(await server.balance()) || 0;
      const cost = t('需要消耗内啡肽 {{var0}} / 余额 {{var1}}', {
        var0: String(price),
        var1: balance,
      });
      // `repair` takes `busy` for itself, so the agreement has to come after this work has ended;
      // with the flag still set it would do nothing.
      confirm(t('修复好感度'), cost, () => void repair(taskId));
    });
  }

  const repair = (taskId: number) =>
    whileBusy(t('修复失败'), async () => {
      await server.repair(taskId);
      await list.load();
    });

  return { state, list, startRepair };
}
