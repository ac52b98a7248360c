/*
 * Keeps which sample apps each whitelist group lets through and answers whether an app is open
 * under the current restriction. Groups are remembered in the phone's storage, and both they and
 * the restriction are read anew at each question.
 */
import { remember } from './memory';
import type { Restriction } from './restriction';
import type { PhoneWorld } from './world';

/** The other apps on this phone. */
export const SAMPLE_APPS = [
  { id: 'chat', name: ['聊天', 'Chat'] },
  { id: 'clips', name: ['短视频', 'Clips'] },
  { id: 'games', name: ['游戏', 'Games'] },
  { id: 'mail', name: ['邮件', 'Mail'] },
  { id: 'maps', name: ['地图', 'Maps'] },
  { id: 'music', name: ['音乐', 'Music'] },
  { id: 'news', name: ['新闻', 'News'] },
  { id: 'shop', name: ['购物', 'Shop'] },
] as const;
export type AppId = (typeof SAMPLE_APPS)[number]['id'];

export type Apps = ReturnType<typeof createApps>;

/** Which apps a whitelist group leaves open. */
export function createApps({ storage }: PhoneWorld, restriction: Restriction) {
  const memory = remember(storage, 'groups', {} as Record<string, AppId[]>);
  const group = (groupId: string) => memory.get()[groupId] ?? [];

  return {
    group,
    setGroup: (groupId: string, apps: AppId[]) => memory.set({ [groupId]: apps }),
    isOpen(app: AppId) {
      const { mode, groupId } = restriction.current();
      // Mode 0 leaves every app open, mode 3 only those in the current group, any other mode none.
      // An unknown group is empty, so under mode 3 it closes them all.
      return mode === 0 || (mode === 3 && group(groupId).includes(app));
    },
  };
}
