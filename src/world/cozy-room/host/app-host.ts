import { track } from '@/core/analytics';
import { auth } from '@/core/auth';
import { onLanguageChanged } from '@/core/texts';
import { appState } from '@/platform/app-state';
import { cozyRoomPerformance } from '@/platform/cozy-room-performance';
import { deviceFacts } from '@/platform/device';
import { onLowMemory } from '@/platform/low-memory';
import { createCozyRoomHost } from './host';

const named = (text: string | null) => (text ?? '').trim().toUpperCase();

function needsVisibleBootstrapOverlay() {
  const { manufacturer, model, osName, apiLevel } = deviceFacts();
  const isThatPhone = named(manufacturer) === 'OPPO' && named(model) === 'PCHM30';
  return osName === 'Android' && apiLevel === 30 && isThatPhone;
}

/** The app has one, for as long as it runs. */
export const cozyRoomHost = createCozyRoomHost({
  performance: cozyRoomPerformance,
  needsVisibleBootstrapOverlay: needsVisibleBootstrapOverlay(),
  track: (event, properties) => void track(event, properties),
});

const whoIs = ({ userId, token }: ReturnType<typeof auth.getState>) =>
  `${userId ?? 'anonymous'}:${token ? 'authenticated' : 'anonymous'}`;

/** Keeps it in step with the phone and its user. Answers the function that ends it. */
export function followAppAndUser() {
  const ends = [
    appState.onChange((state) =>
      state === 'active' ? cozyRoomHost.comeToFront() : cozyRoomHost.leaveFront(),
    ),
    onLowMemory(cozyRoomHost.spareMemory),
    onLanguageChanged(cozyRoomHost.release), // the room would go on in the old one
    auth.subscribe((now, before) => {
      if (whoIs(now) !== whoIs(before)) cozyRoomHost.release();
    }),
  ];
  return () => {
    for (const end of ends) end();
  };
}
