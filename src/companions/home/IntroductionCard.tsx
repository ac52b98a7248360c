/*
 * Chooses what the card says and where a tap on it leads, from the token, the shown companion and
 * whether the first page failed. A guest is invited to sign in, and a signed-in user sees Loading
 * while the list is expected.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAuth } from '@/core/auth';
import { isSystemCopiedAgent, LOCAL_AVATAR } from '@/core/companion-kinds';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Chip, CompanionCard, Loading, laidOut, useWindowSize } from '@/ui';
import { Guide } from '../Guide';
import { isExpecting, shownCompanion } from './companion-list';
import type { Home } from './home';
import { WORD_LINES } from './stage';
import { useHomeState } from './use-home';

interface IntroductionCardProps {
  home: Home;
  leaving?: { words: number; card: number };
}

/** Who is shown, how close the two are, and what there is to know. */
export function IntroductionCard({ home, leaving }: IntroductionCardProps) {
  const t = useT();
  const ownText = useOwnText();
  const { token } = useAuth();
  const agent = useHomeState(home, shownCompanion);
  const expecting = useHomeState(home, isExpecting);
  const small = useWindowSize().height <= 700;
  const said = useHomeState(home, (state) => state.said);
  // Height of the card without a spoken line. It becomes minHeight once said is there, and
  // measuring stops meanwhile, or a short line would overwrite it and the card would shrink.
  const [described, setDescribed] = useState(0);
  const failed = useHomeState(home, (state) => state.failed);
  // Has to stay below the hooks, since an early return between them would change their number from
  // render to render.
  if (token && expecting) return <Loading />;

  const guide =
    !token &&
    (!agent || agent.avatar === LOCAL_AVATAR || isSystemCopiedAgent(agent, t('小Zorbel')));
  const offline = !!token && failed && ownText('网络打了个盹，我醒着呢。');
  // The single space is truthy, so a companion without brief and intro still hands words to the
  // card.
  const description = agent ? agent.brief || agent.intro || ' ' : t('暂无内容');
  // The first that exists wins: a spoken line, the offline line, the description. Comparing by
  // with the shown id keeps one companion's line off another's card.
  const ownWords = (said && said.by === agent?.id && said.text) || offline || description;

  // After a failed load with nobody to show, a tap does nothing.
  const open = () => {
    if (!token) home.navigate('Auth');
    else if (agent) home.navigate('AgentDetail', { agent });
    else if (!failed) home.navigate('AgentPlaza');
  };
  return (
    // A line that he says stands in the room of the description; the card stays as high.
    <View onLayout={laidOut((height) => token && !said && setDescribed(height))}>
      <CompanionCard
        large
        leaving={leaving}
        name={
          !token
            ? t('登录与角色一起进步🎉')
            : agent
              ? agent.nickname || t('小Zorbel')
              : t(failed ? '小Zorbel' : '创建')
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
        style={{ marginHorizontal: 16, minHeight: said ? described : undefined }}
      >
        {guide && <Guide text={t('DEFAULT_ZORBEL_DETAIL_DESC')} />}
      </CompanionCard>
    </View>
  );
}
