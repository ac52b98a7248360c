import type { AgentRecord } from '@/core/api/companions';
import { LOCAL_AVATAR } from '@/core/companion-kinds';
import type { Translate } from '@/core/texts';

/** Only their owner changes a companion. Ids come as numbers and as texts. */
export const isOwnedBy = ({ owner }: Partial<AgentRecord>, userId: string | null) =>
  owner != null && userId !== null && String(owner) === userId;

/** What a companion's page says about it. */
export function aboutCompanion(agent: Partial<AgentRecord>, t: Translate) {
  const id = agent.modelId || agent.id;
  const voice = agent.soundName || agent.sound;
  return {
    name: agent.nickname || t('未命名'),
    id: id ? `ID ${id}` : '',
    voice: voice ? t('声音模型：{{var0}}', { var0: voice }) : t('声音模型：-'),
    age: agent.age == null ? t('# 无') : t('# {{var0}}岁', { var0: agent.age }),
    relation: agent.relation ? `# ${agent.relation}` : '',
    favor: t('好感度 {{var0}}', { var0: agent.favor ?? 0 }),
  };
}

/** Without a text of his own the default companion tells a guest how all of this works. */
export function storyOf(agent: Partial<AgentRecord>, isGuest: boolean, t: Translate) {
  return isGuest && agent.avatar === LOCAL_AVATAR
    ? agent.intro || t('DEFAULT_ZORBEL_DETAIL_DESC')
    : agent.brief || agent.intro || '';
}
