import { now } from './clock';
import { refuse } from './refusal';
import { insert, one, run } from './store';

/**
 * The only way in which endorphin moves. It belongs into the transaction of what it pays for;
 * one reason and ref can pay once, and a balance below zero undoes the whole call.
 */
export function pay(userId: number, reason: string, ref: number | string, amount: number) {
  if (amount === 0) return;
  if (amount + balanceOf(userId) < 0) {
    refuse(402, '内啡肽不足', 'insufficient endorphin');
  }
  insert('ledger', { user_id: userId, reason, ref: String(ref), amount, created_at: now() });
  run('update user set endorphin = endorphin + ? where id = ?', amount, userId);
}

export const hasPaid = (userId: number, reason: string, ref: number | string) =>
  Boolean(
    one(
      'select 1 from ledger where user_id = ? and reason = ? and ref = ?',
      userId,
      reason,
      String(ref),
    ),
  );

export const balanceOf = (userId: number) =>
  one<{ endorphin: number }>('select endorphin from user where id = ?', userId)?.endorphin ?? 0;
