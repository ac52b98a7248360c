/*
 * Keeps the choice between a preset mode and a group of apps in a zustand store, together with the
 * list of groups and the name being typed. Loading fills the list and drops a selected group that
 * is no longer in it. Choosing changes the store alone; the storage keys for mode and group are
 * written on confirming. Changes to the groups go through one helper that updates the store and
 * then saves the whole list. The app picker opens only after the permission checks, and the busy
 * flag is up while the iOS request or the picker runs.
 */
import { createStore } from 'zustand/vanilla';
import type { FocusModeSelectionResult } from '@/core/routes';
import { STORAGE_KEYS, setString } from '@/core/storage';
import { t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { type FocusWhitelistGroup, getRebateModeEnabled } from '@/focus-engine';
import type { FocusModeBridge } from '@/platform/focus-mode-bridge';
import type { FocusMode } from '@/rules/focus-mode';
import type { showAlert } from '@/ui';
import {
  buildDefaultGroupName,
  loadWhitelistGroups,
  saveWhitelistGroups,
  validateGroupName,
} from './groups';

export interface ChooserWorld {
  phone: FocusModeBridge;
  platform(): 'android' | 'ios';
  now(): number;
  alert: typeof showAlert;
  openGuide(): void;
}

export interface ChooserState {
  /** Null when what was chosen before is gone. */
  selection: FocusModeSelectionResult | null;
  groups: FocusWhitelistGroup[];
  /**
   * The draft of a name. For 'create' the id belongs to no entry in groups yet.
   */
  naming: { kind: 'create' | 'rename'; id: string; name: string } | null;
  /** A page or a question of the system's is open. */
  busy: boolean;
  /** A companion keeps the phone: there is nothing to choose meanwhile. */
  handedOver: boolean;
}

export type ModeChooser = ReturnType<typeof createModeChooser>;

/** iOS shows nothing new while something is still closing. */
const CLOSING_MS = 220;
const BEFORE_PICKER_MS = 360;

/** What the next session will do with other apps, and the groups of apps that may stay open. */
export function createModeChooser(
  { phone, platform, now, alert, openGuide }: ChooserWorld,
  before: { value: FocusMode; activeGroupId: string | null },
) {
  // Mode 3 stands for a group and can't be a preset, so without a group id it leaves nothing
  // selected.
  const preset = before.value === 3 ? null : ({ type: 'preset', mode: before.value } as const);
  const state = createStore<ChooserState>(() => ({
    selection: before.activeGroupId ? groupOf(before.activeGroupId) : preset,
    groups: [],
    naming: null,
    busy: false,
    handedOver: false,
  }));
  const { getState: get, setState: set } = state;

  async function isAllowedByAndroid() {
    if (platform() !== 'android') return true;
    const { granted } = await phone.getFocusAuthorizationStatus();
    if (!granted) openGuide();
    return granted;
  }

  async function isAllowedByIos() {
    if (platform() !== 'ios') return true;
    // A second request is refused while a system page is open, so callers must ask before they
    // raise the busy flag themselves.
    if (get().busy) return false;
    const allowed = await whileBusy(phone.requestFocusAuthorization);
    if (!allowed) alert(t('需要授权'), t('请在系统的“屏幕使用时间”中允许Velmora管理专注模式'));
    return allowed;
  }

  // Each check answers true on the other platform, so just one of them has work to do.
  const isAllowed = async () => (await isAllowedByAndroid()) && isAllowedByIos();

  async function whileBusy<T>(work: () => Promise<T>) {
    set({ busy: true });
    try {
      return await work();
    } finally {
      set({ busy: false });
    }
  }

  /** Answers whether somebody chose the apps to the end. */
  const pickApps = async (groupId: string) =>
    (await isAllowed()) &&
    whileBusy(async () => {
      // The permission request may have closed a moment ago; the picker waits for that.
      if (platform() === 'ios') await pause(BEFORE_PICKER_MS);
      return phone.openFocusAppPickerForGroup(groupId);
    });

  // The store changes before the save ends, so the list on screen doesn't wait for storage.
  async function keep(groups: FocusWhitelistGroup[]) {
    set({ groups });
    await saveWhitelistGroups(groups);
  }

  const change = (id: string, values: { name?: string }) =>
    keep(
      get().groups.map((group) =>
        group.id === id ? { ...group, ...values, updatedAt: now() } : group,
      ),
    );

  async function create(id: string, name: string) {
    if (platform() === 'ios') await pause(CLOSING_MS);
    if (!(await pickApps(id))) return;
    // The group enters the list only once the picker has answered yes; giving up there leaves no
    // trace of it. The list is read after the waiting, so changes made meanwhile are kept.
    await keep([{ id, name, updatedAt: now() }, ...get().groups]);
    set({ selection: groupOf(id) });
  }

  async function remove(id: string) {
    // The selection moves to preset 0 first, so it never points at a group that has left the list.
    if (isChosen(get(), groupOf(id))) set({ selection: { type: 'preset', mode: 0 } });
    await keep(get().groups.filter((group) => group.id !== id));
  }

  return {
    state,

    async load() {
      const [groups, handedOver] = await Promise.all([
        loadWhitelistGroups(),
        getRebateModeEnabled(),
      ]);
      // Read after the loading, so a choice made meanwhile is the one checked. If the session
      // before had mode 3 with group "a" and "a" is gone, preset is null and nothing stays
      // selected.
      const { selection } = get();
      const isGone =
        selection?.type === 'group' && !groups.some(({ id }) => id === selection.groupId);
      set({ groups, handedOver, ...(isGone && { selection: preset }) });
    },

    highlight: (groupId: string) => set({ selection: groupOf(groupId) }),
    async choose(selection: FocusModeSelectionResult) {
      // A group asks for the Android permission alone at this point; confirm runs both checks for
      // it. Preset 0 needs none.
      const allowed =
        selection.type === 'group'
          ? await isAllowedByAndroid()
          : selection.mode === 0 || (await isAllowed());
      if (allowed) set({ selection });
    },

    async startCreating() {
      if (!(await isAllowedByAndroid())) return;
      const name = buildDefaultGroupName(get().groups);
      // Only a draft: the id is fixed here, and the picker later gets the same id.
      set({ naming: { kind: 'create', id: `focus_group_${now()}`, name } });
    },
    startRenaming: ({ id, name }: FocusWhitelistGroup) =>
      set({ naming: { kind: 'rename', id, name } }),
    typeName: (name: string) => set(({ naming }) => ({ naming: naming && { ...naming, name } })),
    stopNaming: () => set({ naming: null }),

    async confirmName() {
      const { naming, groups } = get();
      if (!naming) return;
      const { kind, id } = naming;
      const name = naming.name.trim();
      const wrong = validateGroupName(name, id, groups);
      if (wrong) return alert(t(wrong));
      // The naming ends before create starts, whose first pause on iOS gives it time to close. A
      // refused name returns earlier and leaves the draft open.
      set({ naming: null });
      if (kind === 'create') await create(id, name);
      else await change(id, { name });
    },

    async editApps(id: string) {
      // No values change here; the call renews updatedAt and saves.
      if (await pickApps(id)) await change(id, {});
    },

    askToDelete: ({ id, name }: FocusWhitelistGroup) =>
      alert(t('删除白名单'), t('确认删除“{{var0}}”吗？', { var0: name }), [
        { text: t('取消'), style: 'cancel' },
        { text: t('删除'), style: 'destructive', onPress: () => void remove(id) },
      ]),

    /** Stores the choice for the sessions to come, and answers it. */
    async confirm() {
      const { selection } = get();
      if (!selection) return null;
      // Group "a" gives mode 3 and "a"; preset 2 gives mode 2. Both keys are written each time, so
      // the id of an earlier group can't stay beside a preset.
      const [mode, groupId] =
        selection.type === 'group' ? [3, selection.groupId] : [selection.mode, ''];
      // Asked again because a selection can come from the session before or from highlight,
      // neither of which checks. A refusal stores nothing and answers null.
      if (mode > 0 && !(await isAllowed())) return null;
      await Promise.all([
        setString(STORAGE_KEYS.focusMode, String(mode)),
        setString(STORAGE_KEYS.focusWhitelistGroupId, groupId),
      ]);
      return selection;
    },
  };
}

const groupOf = (groupId: string) => ({ type: 'group', groupId }) as const;

/**
 * With no selection both branches answer false.
 */
export const isChosen = ({ selection }: ChooserState, option: FocusModeSelectionResult) =>
  option.type === 'group'
    ? selection?.type === 'group' && selection.groupId === option.groupId
    : selection?.type === 'preset' && selection.mode === option.mode;
