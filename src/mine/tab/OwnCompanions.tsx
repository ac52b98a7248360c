/*
 * Shows the user's companions as a wrapping grid of portraits, each leading to that companion's
 * page. `useOwnCompanions` supplies the list and keeps it up to date; this component only chooses
 * between portraits, a loading sign and a figure for an empty list. The sizes come from the tab's
 * shared scale.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { AgentRecord } from '@/core/api/companions';
import { resolveSoulKey } from '@/core/companion-kinds';
import { portraitOf } from '@/core/companion-media';
import { navigate } from '@/core/navigation';
import { useT } from '@/core/texts/use-texts';
import { Card, Loading, Pressable, Text, UI_COLORS, Zorbel } from '@/ui';
import type { TabSizes } from './sizes';
import { useOwnCompanions } from './use-own-companions';

export function OwnCompanions({ sizes: { cards, portrait } }: { sizes: TabSizes }) {
  const t = useT();
  // `loading` matters only while the list is empty: a companion that arrives during a load is
  // shown at once, in place of the loading sign.
  const { companions, loading } = useOwnCompanions();
  return (
    <Card style={{ marginTop: cards.next, borderRadius: cards.radius, padding: cards.inset }}>
      <Text kind="title" role="heading">
        {t('我的角色')}
      </Text>
      <View style={[styles.grid, { marginTop: cards.next, gap: portrait.gap }]}>
        {companions.map((agent, i) => (
          <Portrait key={resolveSoulKey(agent) || i} agent={agent} {...portrait} />
        ))}
        {companions.length === 0 && (loading ? <Loading label={t('加载中...')} /> : <Nobody />)}
      </View>
    </Card>
  );
}

/**
 * Size and radius come from spreading `portrait`; the gap in the same object is meant for the
 * grid.
 */
interface PortraitProps {
  agent: AgentRecord;
  size: number;
  radius: number;
}

function Portrait({ agent, size, radius }: PortraitProps) {
  // May be an address or a bundled picture, and only the address needs wrapping as `uri`. Without
  // a picture the muted background remains, and the press still works.
  const picture = portraitOf(agent);
  const shape = { width: size, height: size, borderRadius: radius };
  return (
    <Pressable
      label={agent.nickname}
      onPress={() => navigate('AgentDetail', { agent })}
      style={[styles.portrait, shape]}
    >
      {picture && (
        <Image source={typeof picture === 'string' ? { uri: picture } : picture} style={shape} />
      )}
    </Pressable>
  );
}

/**
 * Stands inside the grid's row, so it grows to the full width there in order to centre its figure
 * and words.
 */
function Nobody() {
  const t = useT();
  return (
    <View style={styles.nobody}>
      <Zorbel mood="neutral" size={96} />
      <Text tone="secondary">{t('暂无角色～')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  portrait: { overflow: 'hidden', backgroundColor: UI_COLORS.surfaceMuted },
  nobody: { flexGrow: 1, alignItems: 'center' },
});
