/*
 * Turns the state of a WeChat binding into short translated texts for the user. The functions keep
 * no state between calls: a status, a date or a translator goes in, and a finished string comes
 * out.
 */
import type { WechatClawStatus } from '@/core/api/wechat';
import { gapOfWords, type Translate } from '@/core/texts';

/** What to do next, or how it stands. */
export function resolveWechatHint(t: Translate, status?: WechatClawStatus | null) {
  // A standing binding outranks the latest session, so an old FAILED or EXPIRED is not shown
  // beside it.
  if (status?.binding?.isBound) {
    const roleName = status.activePersona?.name?.trim();
    return roleName
      ? t('微信已绑定，当前角色：{{roleName}}', { roleName })
      : t('微信已绑定，再次点击可同步当前角色');
  }
  switch (status?.binding?.latestSession?.status?.trim()) {
    case 'SCANNED_WAITING_CONFIRM':
      return t('已扫码，等待在微信里确认');
    case 'WAITING_SCAN':
      return t('请用微信扫码绑定当前角色');
    case 'FAILED':
      return t('上次绑定失败，请重新发起');
    case 'EXPIRED':
      return t('二维码已过期，请重新生成');
    default:
      return t('同步后可在微信里继续和 TA 对话');
  }
}

const shortTime = new Intl.DateTimeFormat('zh-CN', {
  month: '2-digit',
  day: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** "03/02 10:05"; what is no time stays as it is. */
export function formatWechatExpiresAt(value?: string | null) {
  // Null and blank both become the empty text, which is then returned as it is.
  const text = value?.trim() ?? '';
  const time = new Date(text);
  return text && !Number.isNaN(time.getTime()) ? shortTime.format(time) : text;
}

/** The translations are numbered for another place. */
const stripLeadingGuideIndex = (text: string) => text.replace(/^\s*\d+[、,.。\s-]*/, '').trim();

/**
 * Each part loses its leading number, so "2、流程如下：" joins as "流程如下：".
 */
export const guideLine = (t: Translate) =>
  [t('1、添加后可在微信内修改头像与昵称'), t('2、流程如下：')]
    .map(stripLeadingGuideIndex)
    .join(gapOfWords() ? ', ' : '，');
