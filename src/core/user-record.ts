import type { UserRecord } from './api/accounts';
import { auth, updateUser } from './auth';

/** Takes the record with which the server answers a change of it. */
export async function keepUserRecord(answer: Partial<UserRecord> | null | undefined) {
  const id = answer?.id ?? (answer as { modelId?: unknown } | null)?.modelId;
  // Taken as a record, an empty answer would sign the user's name away.
  if (!answer || id === undefined || id === null) throw new Error();
  // The server has the change: without a storage it only comes anew at the next start.
  if (auth.getState().token) await updateUser(answer).catch(() => {});
}
