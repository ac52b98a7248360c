/*
 * Shows the characters as a list and lays the walk home, the persona sheet and the import sheet
 * over it. The plaza's store is the common ground: cards, buttons and sheets change it through
 * functions that take the plaza, and this screen draws what it then holds. Two things stay outside
 * the store, the root view and the map of portraits. Leaving brings them together to find where an
 * invited character starts its walk.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { navigate } from '@/core/navigation';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Button, FlatScreen, Pressable, Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';
import { figureOf } from '../house-figure';
import { CharacterCardImportSheet } from '../import/CharacterCardImportSheet';
import { CharacterCard, CharacterSeparator, usePortraitSize } from './CharacterCard';
import { CreateCard } from './CreateCard';
import { PersonaSheet } from './PersonaSheet';
import { loadRoles, type Plaza } from './plaza';
import { showMessage, usePlaza } from './use-plaza';
import { WalkHome } from './WalkHome';

/** Where one meets the characters of the house, makes one of one's own, or brings one along. */
export function CharacterPlazaScreen() {
  const t = useT();
  const ownText = useOwnText();
  const plaza = usePlaza();
  // No selector here, so any change in the store renders the screen again, and memo spares the
  // cards whose props stayed the same.
  const { roles, loading, failed, refreshing } = useStore(plaza.state);
  const [importing, setImporting] = useState(false);
  // The walk is placed inside this view, so its offset in the window has to be taken off what is
  // measured.
  const screen = useRef<View>(null);
  // One map for the life of the screen. Cards write to it while they mount, and that must not
  // cause a render.
  const [pictures] = useState(() => new Map<string, View | null>());
  // Roles from an earlier load are held back during loading or failure, so the header's
  // placeholders or message stand alone, and the footer goes with the cards.
  const shown = loading || failed ? [] : roles;
  return (
    <View ref={screen} style={styles.screen}>
      <FlatScreen
        title={t('角色')}
        right={
          <Pressable
            label={t('导入角色卡')}
            onPress={() => setImporting(true)}
            hitSlop={8}
            style={styles.import}
          >
            <Text bold>{ownText('导入')}</Text>
          </Pressable>
        }
      >
        {(room) => (
          <FlatList
            data={shown}
            keyExtractor={({ templateKey }) => templateKey}
            renderItem={({ item }) => (
              <CharacterCard plaza={plaza} role={item} pictures={pictures} />
            )}
            ItemSeparatorComponent={CharacterSeparator}
            ListHeaderComponent={<Header plaza={plaza} />}
            ListFooterComponent={
              shown.length ? (
                <Text kind="caption" tone="secondary" centred style={styles.end}>
                  {ownText('暂时没有更多了')}
                </Text>
              ) : null
            }
            refreshing={refreshing}
            onRefresh={() => loadRoles(plaza, true)}
            initialNumToRender={2}
            maxToRenderPerBatch={2}
            windowSize={3}
            contentContainerStyle={[room, styles.list]}
          />
        )}
      </FlatScreen>
      <Leaving plaza={plaza} screen={screen} pictures={pictures} />
      <PersonaSheet plaza={plaza} />
      <CharacterCardImportSheet
        visible={importing}
        onClose={() => setImporting(false)}
        onImported={({ nickname }) =>
          showMessage(ownText('{{name}}已导入，可返回首页查看', { name: nickname || t('角色') }))
        }
      />
    </View>
  );
}

/**
 * Loading wins over failure: with both flags set, only the placeholders show.
 */
function Header({ plaza }: { plaza: Plaza }) {
  const ownText = useOwnText();
  // Placeholders take the height of a card, so little jumps when the real ones replace them.
  const portrait = usePortraitSize();
  const loading = useStore(plaza.state, (state) => state.loading);
  const failed = useStore(plaza.state, (state) => state.failed);
  return (
    <View style={styles.header}>
      <CreateCard onCreate={() => navigate('AgentEdit', {})} />
      <Text kind="sectionTitle" role="heading" style={styles.title}>
        {ownText('快速邀请角色')}
      </Text>
      {loading &&
        [0, 1].map((place) => (
          <View key={place} style={[styles.placeholder, { height: portrait.height }]} />
        ))}
      {failed && !loading && (
        <View style={styles.failure}>
          <Text kind="title" centred>
            {ownText('角色暂时走开了')}
          </Text>
          <Text tone="secondary" centred>
            {ownText('请检查网络后再试一次')}
          </Text>
          <Button kind="second" label={ownText('重新加载')} onPress={() => loadRoles(plaza)} />
        </View>
      )}
    </View>
  );
}

interface LeavingProps {
  plaza: Plaza;
  screen: RefObject<View | null>;
  pictures: Map<string, View | null>;
}

/** Whoever was invited leaps out of its picture and goes home with Zorbel. */
function Leaving({ plaza, screen, pictures }: LeavingProps) {
  const role = useStore(plaza.state, (state) => state.leaving);
  // Stays null until both measurements have called back, and nothing is drawn before that.
  const [from, setFrom] = useState<{ x: number; y: number } | null>(null);
  // The effect hangs on the key and not on the record, so a fresh object for the same character
  // doesn't measure again in the middle of a walk.
  const key = role?.templateKey;
  useEffect(() => {
    // Forgets the last guest's place, or the next one could set out from there.
    setFrom(null);
    const picture = key && pictures.get(key);
    if (!picture) return;
    // Both answers are in window coordinates, so the difference is the place in this screen. With
    // the screen at 0, 50 and a picture of 159 by 162 at 14, 300, the middle is 93.5, 331.
    screen.current?.measureInWindow((left, top) =>
      picture.measureInWindow((x, y, width, height) =>
        setFrom({ x: x - left + width / 2, y: y - top + height / 2 }),
      ),
    );
  }, [key, screen, pictures]);

  const figure = figureOf(role);
  // Once the walk is over, onOver clears leaving. That unmounts the walk and takes the away
  // picture off the card.
  if (!role || !figure || !from) return null;
  return (
    <WalkHome
      name={role.nickname}
      figure={figure}
      from={from}
      onOver={() => plaza.state.setState({ leaving: null })}
    />
  );
}

/**
 * The list's padding of 14 is counted in usePortraitSize as 28 for both sides; change them
 * together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  import: { minHeight: 44, minWidth: 44, alignItems: 'flex-end', justifyContent: 'center' },
  list: { paddingHorizontal: 14 },
  header: { gap: 10, paddingBottom: 10 },
  title: { marginTop: UI_SPACE.sm, marginLeft: 10 },
  placeholder: { borderRadius: UI_RADIUS.lg, backgroundColor: UI_COLORS.surfaceMuted },
  failure: { gap: UI_SPACE.xs, padding: UI_SPACE.xl },
  end: { paddingTop: UI_SPACE.lg },
});
