import { createStore } from 'zustand/vanilla';
import * as api from '@/core/api';
import { t } from '@/core/texts';
import { within } from '@/core/waiting';
import {
  applyFocusSettings,
  closeTargetSheet,
  type FocusEngine,
  type FocusLastTarget,
  fetchTargetMedia,
  getFocusDurationOptions,
  keepLastTarget,
  recallLastTarget,
  type TimerMode,
} from '@/focus-engine';
import { nearestOption } from './duration-ruler';

/** One that was just edited knows its picture or clip. */
export interface Task extends api.Target {
  targetImage?: string;
  targetVideo?: string;
}

interface TaskChoice {
  tasks: Task[];
  loading: boolean;
  /** There is nothing to choose from yet. */
  isFirst: boolean;
  search: string;
  /** What the next session is about. */
  chosen: FocusLastTarget;
  durationMinutes: number;
  timerMode: TimerMode;
  /** The task whose card shows what can be done with it. */
  actionsOf: api.Id | null;
  confirming: boolean;
}

type TaskServer = Pick<typeof api, 'targetList' | 'deleteTarget'>;

const PAGE = { pageIndex: 1, pageSize: 1000 };
const MEDIA_MS = 3000; // a slow server must not hold up a choice
const nothing: FocusLastTarget = { id: null, name: '', preview: '', video: '' };

export type OpenTaskChoice = ReturnType<typeof openTaskChoice>;

/** The task sheet from its opening to its end. Until it is confirmed, the session knows nothing. */
export function openTaskChoice(engine: FocusEngine, server: TaskServer = api) {
  const choice = createStore<TaskChoice>(() => ({
    tasks: [],
    loading: true,
    isFirst: false,
    search: '',
    chosen: nothing,
    durationMinutes: 30,
    timerMode: 'down',
    actionsOf: null,
    confirming: false,
  }));
  const isChosen = (id: api.Id | null) => choice.getState().chosen.id === id;
  /** What was renamed or deleted here, as it is now. */
  const edited = new Map<api.Id, FocusLastTarget>();
  let open = false;

  /**
   * Begins with the session's plan, also when that changes below the open sheet. Answers the end:
   * what the server says later must not replace a newer choice.
   */
  function begin() {
    const { target, targetId, targetPreview, targetVideo, ...plan } = engine.session.getState();
    if (!plan.targetSheetVisible) return; // what was confirmed changes the plan, too
    open = true;
    const options = getFocusDurationOptions(plan.debugEnabled);
    choice.setState({
      chosen: { id: targetId, name: target, preview: targetPreview, video: targetVideo },
      durationMinutes: options[nearestOption(options, plan.durationMinutes)]!,
      timerMode: plan.timerMode,
      actionsOf: null,
      search: '',
    });
    void load();
    if (!targetId && !target) void recall();
    return () => {
      open = false;
    };
  }

  async function load() {
    choice.setState({ loading: true });
    const { data } = await server.targetList(PAGE).catch(() => ({ data: null }));
    const { targetSheetVisible: isHere } = engine.session.getState();
    const isFirst = isHere && data?.length === 0 && !choice.getState().chosen.name;
    choice.setState({ tasks: data ?? [], loading: false, isFirst });
  }

  const recall = () =>
    recallLastTarget(engine, (last) => {
      const { id, name } = choice.getState().chosen;
      const isWanted = open && ((!id && !name) || id === last.id);
      if (isWanted) choice.setState({ chosen: last });
      return isWanted;
    });

  /** Is kept at once: whoever cancels finds it chosen the next time. */
  async function pick({ id, target: name, targetImage = '', targetVideo = '' }: Task) {
    const chosen = { id: id ?? null, name, preview: targetImage, video: targetVideo };
    choice.setState({ chosen, actionsOf: null });
    keepLastTarget(engine, chosen);
    const media = await fetchTargetMedia(engine, chosen.id);
    // The answer about one task must not end up with another.
    if (!open || !isChosen(chosen.id)) return;
    const kept = {
      ...chosen,
      preview: media?.preview || chosen.preview,
      video: media?.video || chosen.video,
    };
    choice.setState({ chosen: kept });
    keepLastTarget(engine, kept);
  }

  async function remove({ id }: Task) {
    const answer = await engine.screen.ask(t('确认删除该任务？'), undefined, [
      { text: t('取消'), style: 'cancel' },
      { text: t('删除'), style: 'destructive' },
    ]);
    if (answer !== t('删除')) return;
    await server.deleteTarget({ id });
    choice.setState(({ tasks }) => ({ tasks: tasks.filter((task) => task.id !== id) }));
    edited.set(id, nothing);
    if (!isChosen(id)) return;
    choice.setState({ chosen: nothing });
    keepLastTarget(engine, null);
  }

  /** A task comes out of the editor, new or changed. */
  function take(saved: Task) {
    const chosen = {
      id: saved.id,
      name: saved.target,
      preview: saved.targetImage ?? '',
      video: saved.targetVideo ?? '',
    };
    choice.setState(({ tasks }) => ({
      tasks: tasks.some(({ id }) => id === saved.id)
        ? tasks.map((task) => (task.id === saved.id ? saved : task))
        : [saved, ...tasks],
      search: '', // or a new task would stay hidden behind the old question
      chosen,
    }));
    edited.set(saved.id, chosen);
  }

  /** Nothing was chosen, but a session must not go on with a task that is called otherwise now. */
  function cancel() {
    const { targetId } = engine.session.getState();
    const now = targetId ? edited.get(targetId) : undefined;
    closeTargetSheet(engine);
    if (!now) return;
    const { id, name, preview, video } = now;
    engine.session.setState({
      target: name,
      targetId: id,
      targetPreview: preview,
      targetVideo: video,
    });
  }

  async function confirm() {
    const { chosen, confirming, durationMinutes, timerMode } = choice.getState();
    const target = chosen.name.trim();
    if (!target) return void engine.screen.ask(t('请选择任务'));
    if (confirming) return;
    choice.setState({ confirming: true });
    const media = await within(MEDIA_MS, fetchTargetMedia(engine, chosen.id));
    choice.setState({ confirming: false });
    // The sheet may have been closed meanwhile.
    if (!engine.session.getState().targetSheetVisible) return;
    const { preview, video } = media?.preview || media?.video ? media : chosen;
    applyFocusSettings(engine, {
      target,
      targetId: chosen.id,
      durationMinutes,
      timerMode,
      targetPreview: preview,
      targetVideo: video,
    });
  }

  return { choice, begin, pick, remove, take, confirm, cancel };
}
