import { useAuth } from '@/core/auth';
import { isSystemCopiedAgent, LOCAL_AVATAR } from '@/core/companion-kinds';
import { useT } from '@/core/texts/use-texts';
import { Chip, CompanionCard, Loading, useWindowSize } from '@/ui';
import { Guide } from '../Guide';
import { isExpecting, shownCompanion } from './companion-list';
import type { Home } from './home';
import { WORD_LINES } from './stage';
import { useHomeState } from './use-home';

/** Who is shown, how close the two are, and what there is to know. */
export function IntroductionCard({ home }: { home: Home }) {
  const t = useT();
  const { token } = useAuth();
  const agent = useHomeState(home, shownCompanion);
  const expecting = useHomeState(home, isExpecting);
  const small = useWindowSize().height <= 700;
  if (token && expecting) return <Loading />;

  const guide =
    !token &&
    (!agent || agent.avatar === LOCAL_AVATAR || isSystemCopiedAgent(agent, t('小Zorbel')));
  const ownWords = agent ? agent.brief || agent.intro || ' ' : t('暂无内容');

  const open = () => {
    if (!token) home.navigate('Auth');
    else if (agent) home.navigate('AgentDetail', { agent });
  };
  return (
    <CompanionCard
      large
      name={
        !token ? t('登录与角色一起进步🎉') : agent ? agent.nickname || t('小Zorbel') : t('创建')
      }
      chip={
        token && agent?.favor != null ? (
          <Chip kind="gift" label={t('好感度 {{var0}}', { var0: agent.favor })} />
        ) : undefined
      }
      words={guide ? undefined : ownWords}
      // A guest has no other place to read on.
      {...(token ? { lines: small ? 1 : WORD_LINES } : { nameLines: 0, lines: 0 })}
      onPress={open}
      style={{ marginHorizontal: 16 }}
    >
      {guide && <Guide text={t('DEFAULT_ZORBEL_DETAIL_DESC')} />}
    </CompanionCard>
  );
}
