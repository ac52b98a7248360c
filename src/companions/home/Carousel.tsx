import { FlatList, Image, StyleSheet, View } from 'react-native';
import { defaultCompanion, homePictures } from '@/assets/home';
import { useAuth } from '@/core/auth';
import { isSelfCreatedAgent, LOCAL_AVATAR, resolveSoulKey } from '@/core/companion-kinds';
import { resolveAgentAvatarUri } from '@/core/companion-media';
import { useT } from '@/core/use-texts';
import { Avatar, Pressable } from '@/ui';
import { AvatarWithFallback } from '../AvatarWithFallback';
import { AddButton } from './AddButton';
import { type HeldAgent, loadMoreCompanions, shownCompanion } from './companion-list';
import type { Home } from './home';
import { PORTRAIT } from './stage';
import { useHomeState } from './use-home';

const noOne: HeldAgent[] = [];

/** The way to a new companion, then everybody who is there. */
export function Carousel({ home }: { home: Home }) {
  const t = useT();
  const { token } = useAuth();
  const held = useHomeState(home, (state) => state.companions);
  const shown = useHomeState(home, shownCompanion);
  const loading = useHomeState(home, (state) => state.loading);
  const companions = token ? held : noOne;
  const hasOwn = companions.some((agent) => isSelfCreatedAgent(agent, t('小Zorbel')));

  const add = () => {
    if (!token) home.navigate('Auth');
    else if (hasOwn) home.navigate('AgentEdit', {});
    else home.navigate('AgentPlaza');
  };

  return (
    <FlatList
      horizontal
      role="list"
      aria-label={t('角色')}
      data={companions}
      extraData={shown}
      keyExtractor={(agent, index) => resolveSoulKey(agent) || String(index)}
      renderItem={({ item, index }) => (
        <Portrait
          agent={item}
          chosen={item === shown}
          onPress={() => home.state.setState({ selectedIndex: index })}
        />
      )}
      ListHeaderComponent={
        <AddButton label={t('创建')} hinting={!!token && !loading && !hasOwn} onPress={add} />
      }
      onEndReachedThreshold={0.4}
      onEndReached={() => loadMoreCompanions(home)}
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
}

interface PortraitProps {
  agent: HeldAgent;
  chosen: boolean;
  onPress: () => void;
}

function Portrait({ agent, chosen, onPress }: PortraitProps) {
  const t = useT();
  const uri = resolveAgentAvatarUri(agent);
  const name = agent.nickname || t('小Zorbel');
  return (
    <Pressable label={name} aria-selected={chosen} onPress={onPress}>
      <Avatar name={name} size={PORTRAIT} chosen={chosen}>
        {uri === LOCAL_AVATAR ? (
          <Image source={defaultCompanion.head} style={styles.picture} />
        ) : (
          <AvatarWithFallback uri={uri} fallback="circle" style={styles.picture} />
        )}
      </Avatar>
      {agent.travelId && (
        <View style={styles.tag}>
          <Image source={homePictures.travelling} style={styles.travelling} />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, height: PORTRAIT },
  content: { gap: 12, paddingHorizontal: 16 },
  picture: { width: '100%', height: '100%' },
  tag: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center' },
  travelling: { width: 44, height: 18 },
});
