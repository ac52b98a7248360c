/*
 * Draws the horizontal strip on the home tab: a button for a new companion, then a portrait for
 * each companion held in the home state. A tap on a portrait just writes selectedIndex into that
 * state, and the portraits compare themselves with shownCompanion to know which is chosen.
 * Scrolling near the end asks loadMoreCompanions for the next page, which lands in the same state.
 * Without a token the strip holds nobody and the button leads to sign-in.
 */
import { memo } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { defaultCompanion, homePictures } from '@/assets/home';
import { useAuth } from '@/core/auth';
import { isSelfCreatedAgent, LOCAL_AVATAR, resolveSoulKey } from '@/core/companion-kinds';
import { resolveAgentAvatarUri } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { Avatar, movesByWheel, Pressable, UI_COLORS } from '@/ui';
import { AvatarWithFallback } from '../AvatarWithFallback';
import { AddButton } from './AddButton';
import { type HeldAgent, loadMoreCompanions, shownCompanion } from './companion-list';
import type { Home } from './home';
import { PORTRAIT } from './stage';
import { useHomeState } from './use-home';

/**
 * One array for the whole module, so a guest's list gets the same data reference on every render.
 */
const noOne: HeldAgent[] = [];

/** The way to a new companion, then everybody who is there. */
export function Carousel({ home }: { home: Home }) {
  const t = useT();
  const { token } = useAuth();
  const held = useHomeState(home, (state) => state.companions);
  const loading = useHomeState(home, (state) => state.loading);
  const inFront = useHomeState(home, (state) => state.inFront); // below a session nothing moves
  const companions = token ? held : noOne;
  // Looks at the pages loaded so far; one of the user's own on a later page does not count until
  // that page is here.
  const hasOwn = companions.some((agent) => isSelfCreatedAgent(agent, t('小Zorbel')));

  const add = () => {
    if (!token) home.navigate('Auth');
    else if (hasOwn) home.navigate('AgentEdit', {});
    else home.navigate('AgentPlaza');
  };

  return (
    <FlatList
      ref={movesByWheel}
      horizontal
      role="list"
      aria-label={t('角色')}
      data={companions}
      keyExtractor={(agent, index) => resolveSoulKey(agent) || String(index)}
      renderItem={({ item, index }) => <Portrait home={home} agent={item} index={index} />}
      getItemLayout={(_, index) => ({ index, length: STEP, offset: EDGE + STEP * (index + 1) })}
      initialNumToRender={8}
      windowSize={7}
      ListHeaderComponent={
        <AddButton
          label={t('创建')}
          hinting={inFront && !!token && !loading && !hasOwn}
          onPress={add}
        />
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
  home: Home;
  agent: HeldAgent;
  index: number;
}

/** The list draws all its rows anew with each step of a swipe; what has not changed is kept. */
const Portrait = memo(function Portrait({ home, agent, index }: PortraitProps) {
  const t = useT();
  // Compared by reference. updateCompanion puts a new object into the list, and shownCompanion
  // hands out that same object, so the two sides stay equal after a change.
  const chosen = useHomeState(home, (state) => shownCompanion(state) === agent);
  const uri = resolveAgentAvatarUri(agent);
  const name = agent.nickname || t('小Zorbel');
  return (
    <Pressable
      label={name}
      aria-selected={chosen}
      onPress={() => home.state.setState({ selectedIndex: index })}
      style={styles.item}
    >
      <Avatar name={name} size={PORTRAIT} chosen={chosen} style={styles.window}>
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
});

const EDGE = 16;
/**
 * The last portrait brings this margin along, so the content pads only 16 - 12 = 4 after it and
 * the strip still ends EDGE from the side.
 */
const GAP = 12;
/**
 * getItemLayout counts the add button as one step, so the portrait at index 2 begins at EDGE + 3 *
 * STEP. If the width or margin of an item changes without this, the list looks for its rows in the
 * wrong place.
 */
const STEP = PORTRAIT + GAP;

const styles = StyleSheet.create({
  list: { flexGrow: 0, height: PORTRAIT },
  content: { paddingLeft: EDGE, paddingRight: EDGE - GAP },
  item: { width: PORTRAIT, marginRight: GAP },
  window: { backgroundColor: UI_COLORS.surfaceMuted },
  picture: { width: '100%', height: '100%' },
  tag: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center' },
  travelling: { width: 44, height: 18 },
});
