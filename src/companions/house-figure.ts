import type { SomeAgent } from '@/core/companion-kinds';
import { resolveWebMediaUri } from '@/core/companion-media';

export interface Figure {
  resting: string;
  glad: string;
  /** Its place, while it is somewhere else. */
  away: string;
}

/** A character of the house steps out of its picture; one that got another picture stays in that. */
export function figureOf(
  agent?: Pick<SomeAgent, 'avatar' | 'avatarVideo'> | null,
): Figure | undefined {
  if (!agent || agent.avatarVideo) return;
  const [, address] =
    /^(.+\/files\/characters\/[a-z]+)(?:-home)?\.webp$/.exec(resolveWebMediaUri(agent.avatar)) ??
    [];
  if (!address) return;
  return {
    resting: `${address}-resting.webp`,
    glad: `${address}-glad.webp`,
    away: `${address}-away.webp`,
  };
}
