import { forgetEventsOf } from '@/core/analytics';
import { unregister } from '@/core/api/accounts';
import { signOut } from '@/core/auth';
import { forgetAccount } from '@/core/forget-account';
import { focusEngine, freePhone, getRebateModeEnabled } from '@/focus-engine';
import { forgetDraftJobsOf } from '@/goals';

/** Fails as the server does. Once the account is gone, nothing can turn that into a failure. */
export async function deleteAccount(uid: string) {
  await unregister({ uid });
  const inOrder = [
    () => forgetEventsOf(uid),
    signOut,
    // The companion who kept it can no longer give it back.
    async () => void ((await getRebateModeEnabled()) && (await freePhone(focusEngine))),
    () => forgetDraftJobsOf(uid),
    () => forgetAccount(uid),
  ];
  for (const step of inOrder) await step().catch(() => {});
}
