import { type ComponentType, useEffect, useState } from 'react';
import { useConfig } from '@/core/settings/config';
import { whenSettled } from '@/core/when-settled';
import type { Home } from './home';

/** The way to the companions' rooms, where the server has them. Its code comes after home is there. */
export function RoomEntry({ home }: { home: Home }) {
  const isOpen = !!useConfig().config?.showActivityCentres;
  const [Entry, setEntry] = useState<ComponentType<{ home: Home }> | null>(null);
  useEffect(() => {
    if (!isOpen) return;
    return whenSettled(async () => {
      const loaded = await import('./room-entry/CozyRoomFloatingEntry').catch(() => null);
      if (loaded) setEntry(() => loaded.CozyRoomFloatingEntry);
    });
  }, [isOpen]);
  return isOpen && Entry ? <Entry home={home} /> : null;
}
