import type { GiftRecord } from '@/core/api/statistics';

export const giftKey = ({ id, updateTime }: Partial<GiftRecord>, index: number) =>
  String(id ?? updateTime ?? index);

/** "2025/03/08" */
export const giftDate = ({ updateTime, createTime }: Partial<GiftRecord>) =>
  (updateTime || createTime || '').split(' ')[0]!.replaceAll('-', '/');
