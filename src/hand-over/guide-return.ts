import type { MakeProgressParams } from '@/core/routes';
import { getJson, getString, STORAGE_KEYS, setString } from '@/core/storage';
import { clientPlatform } from '@/platform/client-platform';
import { focusModeBridge } from '@/platform/focus-mode-bridge';

/** What the focus screen stores before it opens the guide, so that it can be shown again as it was. */
export interface FocusPermissionGuideReturnPayload extends MakeProgressParams {
  source: 'MakeProgress';
}

/** Null for a payload that leads nowhere. */
export function buildRestoreParams(
  payload: Partial<FocusPermissionGuideReturnPayload> | null,
): MakeProgressParams | null {
  if (payload?.source !== 'MakeProgress') return null;
  const { source, agent, ...shown } = payload;
  const { id, modelId, nickname, avatar } = agent ?? {};
  return agent && (id || modelId || nickname || avatar) ? { ...shown, agent } : null;
}

const readWayBack = async () =>
  buildRestoreParams(await getJson(STORAGE_KEYS.focusPermissionGuideReturnPayload));

/** Nobody is led back to the guide, or by it, any more. */
export async function forgetGuide() {
  await setString(STORAGE_KEYS.focusPermissionGuidePending, '');
  await setString(STORAGE_KEYS.focusPermissionGuideAutoStarted, '');
  await setString(STORAGE_KEYS.focusPermissionGuideReturnPayload, null);
}

/** Ends the guide; answers how the focus screen is to be shown if it no longer lies below. */
export async function takeWayBack() {
  const way = await readWayBack();
  await forgetGuide();
  return way;
}

export type FirstRoute =
  { name: 'Main' | 'FocusPermissionGuide' } | { name: 'MakeProgress'; params: MakeProgressParams };

/** The system may stop the app while somebody is in its settings: what it shows at its next start. */
export async function routesAfterGuide(): Promise<FirstRoute[]> {
  const start: FirstRoute = { name: 'Main' };
  if (clientPlatform() !== 'android') return [start];
  if ((await getString(STORAGE_KEYS.focusPermissionGuidePending)) !== '1') {
    await setString(STORAGE_KEYS.focusPermissionGuideReturnPayload, null);
    return [start];
  }
  const [params, { granted }] = await Promise.all([
    readWayBack(),
    focusModeBridge.getFocusAuthorizationStatus(),
  ]);
  if (granted) await forgetGuide();
  const below: FirstRoute = params ? { name: 'MakeProgress', params } : start;
  return granted ? [below] : [below, { name: 'FocusPermissionGuide' }];
}
