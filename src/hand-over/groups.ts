import { getJson, STORAGE_KEYS, setJson } from '@/core/storage';
import { t } from '@/core/texts';
import type { FocusWhitelistGroup } from '@/focus-engine';

export async function loadWhitelistGroups(): Promise<FocusWhitelistGroup[]> {
  const stored = await getJson<FocusWhitelistGroup[]>(STORAGE_KEYS.focusWhitelistGroups);
  return Array.isArray(stored) ? stored : [];
}

export const saveWhitelistGroups = (groups: FocusWhitelistGroup[]) =>
  setJson(STORAGE_KEYS.focusWhitelistGroups, groups);

/** "Custom Mode 3", with the first number from the next one on that is free. */
export function buildDefaultGroupName(groups: FocusWhitelistGroup[]) {
  let number = groups.length + 1;
  const name = () => t('自定义模式{{var0}}', { var0: number });
  while (groups.some((group) => group.name === name())) number++;
  return name();
}

/** What is wrong with a name for the group of that id; null when it will do. */
export function validateGroupName(name: string, groupId: string, groups: FocusWhitelistGroup[]) {
  if (!name.trim()) return '请输入名称';
  const isTaken = groups.some(
    ({ id, name: other }) => id !== groupId && other.trim() === name.trim(),
  );
  return isTaken ? '名称已存在' : null;
}
