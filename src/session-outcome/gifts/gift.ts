/*
 * Works out a gift's list key and its day, each from the first field that has a value.
 */
import type { GiftRecord } from '@/core/api/statistics';
import { shortDay } from '@/core/texts/short-day';

export const giftKey = ({ id, updateTime }: Partial<GiftRecord>, index: number) =>
  String(id ?? updateTime ?? index);

/** "2025/03/08" */
export const giftDate = ({ updateTime, createTime }: Partial<GiftRecord>) =>
  shortDay((updateTime || createTime || '').split(' ')[0]!);
