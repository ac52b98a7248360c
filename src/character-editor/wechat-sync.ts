import type { Id } from '@/core/api/wire';
import { textOf } from '@/core/foreign-values';
import { t } from '@/core/texts';
import type { Editor } from './editor';

/** A companion that also answers in WeChat hears there of who it is now. */
export async function syncWechatPersona(
  { server, notice }: Pick<Editor, 'server' | 'notice'>,
  id: Id,
) {
  if (!textOf(id)) return;
  try {
    const { binding, activePersona } = await server.getWechatClawStatus();
    if (binding?.isBound !== true || textOf(activePersona?.externalPersonaId) !== textOf(id))
      return;
    await server.connectWechatClaw({ soulId: id, grantAccess: false });
  } catch {
    notice(t('角色已保存，但微信同步失败，请稍后在桌宠页重试'));
  }
}
