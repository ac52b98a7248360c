import type { SignInAnswer } from '@/core/api/accounts';
import { refreshUser, signIn } from '@/core/auth';
import { closeRootRoute, currentRootRoute, resetTo } from '@/core/navigation';
import type { RootRoutes } from '@/core/routes';

/** From here on the person is signed in, whatever else goes wrong. */
export async function completeSignIn(token: string, answer: SignInAnswer) {
  await signIn(token, answer);
  refreshUser().catch(() => {});
}

/** Back to where the person was going. */
export function leaveSignIn() {
  const route = currentRootRoute();
  if (route?.name !== 'Auth') return; // a link that waited for the sign-in has led on already
  const params = route.params as RootRoutes['Auth'];
  if (params?.redirectToHomeAfterLogin || !closeRootRoute()) resetTo('Main');
}
