/*
 * Sets up one study room for as long as the screen is mounted and draws it. The room bundles a
 * store, the server calls, the alert, the pause and a scroll function, and goes as a whole to the
 * house, the header and the sheets, which thereby share one state. After the first render the
 * building is loaded; until the store holds one, the door is shown in place of the house. The
 * header opens the filter and rules sheets through local state, while the room sheet gets no
 * visibility from here.
 */
import { createRef, useEffect, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { pause } from '@/core/waiting';
import { BackButton, Pressable, showAlert, Text, UI_SPACE, useInsets } from '@/ui';
import { createStudyRoomState, loadBuilding, type StudyRoom } from './building';
import { FilterSheet, filterLabels } from './FilterSheet';
import { AtTheDoor, DUSK } from './Front';
import { House } from './House';
import { RoomSheet } from './RoomSheet';
import { RulesSheet } from './RulesSheet';
import type { StudyRoomFloor } from './records';
import { useCompanions } from './use-companions';

function openStudyRoom() {
  const list = createRef<FlatList<StudyRoomFloor>>();
  const room: StudyRoom = {
    state: createStudyRoomState(),
    server: api,
    alert: showAlert,
    pause,
    // The ref is empty until a list is mounted with it, so a scroll asked for before that does
    // nothing. A viewPosition of 0.2 leaves a fifth of the spare height above the floor, where 0
    // would put it at the very top.
    scrollToFloor: (index) => list.current?.scrollToIndex({ index, viewPosition: 0.2 }),
  };
  return { list, room };
}

/** A house full of people who study with their companions, a week at a time. */
export function StudyRoomScreen({ route, navigation }: ScreenProps<'StudyRoom'>) {
  // The function itself is handed over, not its result, so later renders keep the first store and
  // ref. A new room on each render would lose the loaded floors and set off the effect below
  // again.
  const [{ list, room }] = useState(openStudyRoom);
  const companions = useCompanions(route.params?.agent);
  // Selecting a boolean spares the screen a render for each page of floors. Choosing another
  // filter sets the building to null and so brings back the door; a refresh keeps the house
  // standing.
  const isEntered = useStore(room.state, ({ building }) => building !== null);
  const [sheet, setSheet] = useState<'filter' | 'rules' | null>(null);
  const close = () => setSheet(null);

  // Without void the effect would return a promise, which React would take for a cleanup function.
  // A failed request needs no catch here, since loadPages turns it into the failed flag.
  useEffect(() => void loadBuilding(room), [room]);

  return (
    <View style={styles.dusk}>
      {isEntered ? <House room={room} list={list} /> : <AtTheDoor room={room} />}
      <Head
        room={room}
        onBack={() => navigation.goBack()}
        onFilter={() => setSheet('filter')}
        onRules={() => setSheet('rules')}
      />
      <FilterSheet room={room} visible={sheet === 'filter'} onClose={close} />
      <RoomSheet room={room} companions={companions} />
      <RulesSheet room={room} visible={sheet === 'rules'} onClose={close} />
    </View>
  );
}

interface HeadProps {
  room: StudyRoom;
  onBack: () => void;
  onFilter: () => void;
  onRules: () => void;
}

function Head({ room, onBack, onFilter, onRules }: HeadProps) {
  const t = useT();
  const { top } = useInsets();
  const filter = useStore(room.state, (state) => state.filter);
  return (
    <View style={styles.head}>
      <View style={[styles.statusBar, { height: top }]} />
      <View style={styles.controls}>
        <BackButton variant="plain" onPress={onBack} style={styles.soft} />
        <View style={styles.pills}>
          <Pill label={t(filterLabels[filter])} onPress={onFilter} />
          <Pill label={t('规则')} onPress={onRules} />
        </View>
      </View>
    </View>
  );
}

const Pill = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable onPress={onPress} hitSlop={4} style={[styles.pill, styles.soft]}>
    <Text bold lines={1}>
      {label}
    </Text>
  </Pressable>
);

/**
 * The head lies over the house, so it and its row of controls are box-none: touches between the
 * buttons reach what is underneath.
 */
const styles = StyleSheet.create({
  dusk: { flex: 1, backgroundColor: DUSK },
  head: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  statusBar: { backgroundColor: DUSK },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 8,
    paddingHorizontal: UI_SPACE.md,
    pointerEvents: 'box-none',
  },
  soft: { backgroundColor: 'rgba(253, 254, 249, 0.86)' },
  pills: { flexDirection: 'row', gap: UI_SPACE.xs },
  pill: { height: 36, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 18 },
});
