/*
 * Lets the user choose a companion for the phone's home screen and invite it there. One desk pet
 * store from useDeskPet is handed to all parts: the card above the list, the companions in two
 * columns, the buttons below and the dialog. A press on a companion goes to select, the invitation
 * to invite, and each part reads back what it shows through usePetState.
 */
import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs';
import { useContext } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { navigate } from '@/core/navigation';
import { isPlayStoreBuild } from '@/core/settings/environment';
import { useOwnText, useT } from '@/core/texts/use-texts';
import {
  Avatar,
  Button,
  ButtonRow,
  FlatScreen,
  Loading,
  Pressable,
  Text,
  TextButton,
  UI_COLORS,
  UI_RADIUS,
  UI_SHADOW,
  UI_SPACE,
  useInsets,
} from '@/ui';
import { type DeskPet, invite, select } from './desk-pet';
import { InfoDialog } from './InfoDialog';
import { PetCard } from './PetCard';
import { keyOf, type PetAgent, resolveAgentAvatarSource } from './payload';
import { useDeskPet, usePetState } from './use-desk-pet';
import { WechatButton } from './wechat/WechatButton';

/** Whom one meets on the phone's home screen, before any app is open. */
export function DesktopPetScreen() {
  const t = useT();
  const pet = useDeskPet();
  const insets = useInsets();
  // The context has a value only inside a bottom tab navigator. There the bottom inset is set to
  // 0, because the tab bar already takes up that space and it would otherwise be left free twice.
  // Opened as a screen of its own, the insets stay as they are.
  const isTab = useContext(BottomTabBarHeightContext) !== undefined;
  // A companion without a key falls back to its place in the list, so that React still gets a key
  // for it.
  const agents = usePetState(pet, (state) => state.agents);
  // Tells an empty list that is still loading from one that is really empty; only the first shows
  // the spinner.
  const loaded = usePetState(pet, (state) => state.loaded);
  return (
    <SafeAreaInsetsContext value={isTab ? { ...insets, bottom: 0 } : insets}>
      <FlatScreen
        title={t('Ta')}
        onBack={isTab ? null : undefined}
        right={<TextButton label={t('教程')} onPress={() => navigate('DesktopPetGuide')} />}
        bottom={<Actions pet={pet} />}
      >
        {(room) => (
          <FlatList
            data={agents}
            keyExtractor={(agent, i) => keyOf(agent) || String(i)}
            renderItem={({ item }) => <Companion pet={pet} agent={item} />}
            numColumns={2}
            columnWrapperStyle={styles.row}
            contentContainerStyle={[styles.list, room]}
            ListHeaderComponent={<PetCard pet={pet} />}
            ListEmptyComponent={loaded ? null : <Loading />}
            showsVerticalScrollIndicator={false}
          />
        )}
      </FlatScreen>
      <InfoDialog pet={pet} />
    </SafeAreaInsetsContext>
  );
}

function Companion({ pet, agent }: { pet: DeskPet; agent: PetAgent }) {
  const t = useT();
  // Compares keys and not objects, so the mark survives a reload that brings new objects for the
  // same companions. The selector gives a boolean, so a new choice wakes this subscription only
  // where the answer changes.
  const chosen = usePetState(pet, ({ selectedKey }) => selectedKey === keyOf(agent));
  // An empty nickname falls back too, and the result serves as the label, the avatar's name and
  // the visible text.
  const name = agent.nickname || t('小Zorbel');
  return (
    <Pressable
      label={name}
      aria-selected={chosen}
      onPress={() => select(pet, agent)}
      style={[styles.companion, chosen && styles.chosen]}
    >
      <Avatar name={name} picture={resolveAgentAvatarSource(agent)} size={64} />
      <Text bold={chosen} centred lines={2}>
        {name}
      </Text>
    </Pressable>
  );
}

/**
 * Stands in the screen's bottom slot and not in the list, so it doesn't scroll away with the
 * companions. Builds for the Play Store leave out the second button, and the invitation then has
 * the row to itself.
 */
function Actions({ pet }: { pet: DeskPet }) {
  const t = useT();
  const ownText = useOwnText();
  return (
    <View style={styles.actions}>
      <ButtonRow>
        <Button label={t('邀请Ta到桌面')} onPress={() => invite(pet)} />
        {!isPlayStoreBuild() && <WechatButton pet={pet} />}
      </ButtonRow>
      <Text kind="caption" tone="secondary" centred>
        {ownText('回复内容由AI生成。')}
      </Text>
    </View>
  );
}

/**
 * Each companion carries a transparent border of 2, so choosing one only colours it and shifts
 * nothing in the grid.
 */
const styles = StyleSheet.create({
  list: { gap: UI_SPACE.sm },
  row: { gap: UI_SPACE.sm },
  companion: {
    flex: 1,
    // The last one of an odd number is as wide as the others.
    maxWidth: '48.3%',
    alignItems: 'center',
    gap: UI_SPACE.xs,
    padding: UI_SPACE.sm,
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  chosen: { borderColor: UI_COLORS.accent },
  actions: { gap: UI_SPACE.xs },
});
