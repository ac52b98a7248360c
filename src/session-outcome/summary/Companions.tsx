/*
 * Shows companions in a row that scrolls sideways and snaps, with the chosen one brought to the
 * middle. A press only reports the id through onSelect; the choice comes back as shownId, and the
 * effect then scrolls to it. Scrolling by hand chooses nobody.
 */
import { useEffect, useRef } from 'react';
import { Image, ScrollView, StyleSheet } from 'react-native';
import { summaryPictures } from '@/assets/summary';
import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Empty, Pressable, UI_SPACE, useWindowSize } from '@/ui';
import type { SummaryAgentEntry } from './view-model';

/**
 * Width of a page, and also the snapping interval and the scroll step: the three must stay equal,
 * or pages come to rest off the middle.
 */
const PAGE = 124;

interface Props {
  agents: SummaryAgentEntry[];
  /**
   * When it is absent or matches nobody, the row stays where it is and all pages look unchosen.
   */
  shownId?: string;
  onSelect: (soulId: string) => void;
}

/** Who was there in that time; the favourite stands in a wreath. */
export function Companions({ agents, shownId, onSelect }: Props) {
  const t = useT();
  const { width } = useWindowSize();
  const row = useRef<ScrollView>(null);
  const shownAt = agents.findIndex(({ soulId }) => soulId === shownId);
  const known = useRef('');
  // The ids as one string, so that the effect compares the list by its content and not by the
  // identity of the array.
  const names = agents.map(({ soulId }) => soulId).join();
  useEffect(() => {
    // Who is chosen comes to the middle; whoever is there from the start stands there already.
    const animated = known.current === names;
    // Remembered after the comparison: a first or changed list jumps to its place, while another
    // choice within the same list glides there.
    known.current = names;
    if (shownAt >= 0) row.current?.scrollTo({ x: shownAt * PAGE, animated });
  }, [names, shownAt]);

  if (agents.length === 0) return <Empty text={t('暂无互动过的角色。')} />;
  // Lets the first and the last page reach the middle too. At a width of 390 it is 133, and the
  // page at index 2 is centred by scrolling to 2 * 124 = 248.
  const side = (width - PAGE) / 2;
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={PAGE}
      decelerationRate="fast"
      style={styles.row}
      contentContainerStyle={{ paddingHorizontal: side }}
    >
      {agents.map((agent) => (
        <Pressable
          key={agent.soulId}
          label={agent.name || t('未命名')}
          aria-selected={agent.soulId === shownId}
          onPress={() => onSelect(agent.soulId)}
          style={[styles.page, agent.soulId !== shownId && styles.behind]}
        >
          <Avatar
            name={agent.name}
            picture={portraitOf({ ...agent, nickname: agent.name })}
            size={84}
          />
          <Image
            source={agent.favorite ? summaryPictures.favouriteRing : summaryPictures.ring}
            style={styles.ring}
            aria-hidden
          />
          {agent.favorite && (
            <Image source={summaryPictures.favourite} style={styles.tag} aria-hidden />
          )}
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { marginHorizontal: -UI_SPACE.md, flexGrow: 0 },
  page: {
    width: PAGE,
    height: PAGE,
    alignItems: 'center',
    justifyContent: 'center',
    transform: [{ scale: 1.02 }],
  },
  behind: { opacity: 0.6, transform: [{ scale: 0.86 }] },
  ring: { position: 'absolute', width: 116, height: 116, top: 4, left: 4 },
  tag: { position: 'absolute', bottom: 0, width: 60, height: 24 },
});
