import { reasonOf } from '@/core/reason';
import { ownText } from '@/core/texts';

/** The server names what it refuses by a word. */
export function readableError(failure: unknown) {
  const message = failure instanceof Error ? failure.message : '';
  if (message.includes('AI_KEY_INVALID')) return ownText('API Key 无效，请检查后重试');
  if (message.includes('AI_KEY_ENCRYPTION_NOT_CONFIGURED')) {
    return ownText('服务端暂未完成安全配置');
  }
  return message ? reasonOf(failure) : ownText('操作失败，请稍后重试');
}
