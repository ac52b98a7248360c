import type { ReactNode } from 'react';
import { plannedSeconds } from '@/focus-engine';
import { Place, useLight, useWindowSize, Zorbel } from '@/ui';
import { stageOf } from './stage';
import { useSession } from './use-session';

/** The room gets dark and the lamp comes down as soon as the work begins. */
export function Room({ working, children }: { working: boolean; children: ReactNode }) {
  const { width, height } = useWindowSize();
  const daylight = useLight();
  const { horizon, companion } = stageOf(height);
  const leaves = useSession((session) =>
    Math.min(12, Math.floor((session.elapsedSeconds * 12) / plannedSeconds(session))),
  );
  return (
    <Place
      width={width}
      height={height}
      horizon={horizon}
      light={working ? 'lamp' : daylight}
      vine={leaves}
    >
      <Zorbel
        mood={working ? 'reading' : 'softSmile'}
        size={companion}
        at={{ x: width / 2 + 10, y: horizon + 42 }}
      />
      {children}
    </Place>
  );
}
