/*
 * Shows the companions as a grid of two columns, in a sheet that is open while the editor's sheet
 * is 'companion'. A tap hands the id to pick, and the tile whose id equals pendingId is drawn as
 * chosen; the shared buttons then confirm or cancel. Nothing is kept in the components themselves.
 */
import { FlatList, StyleSheet } from 'react-native';
import type { AgentRecord } from '@/core/api';
import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Sheet, Text, UI_SPACE } from '@/ui';
import { closeSheet, pick } from './choosing';
import type { PlanEditor } from './plan-editor';
import { SheetButtons } from './SheetButtons';
import { Tile, tiles } from './Tile';
import { useEditorState } from './use-plan-editor';

/** Who will remind, and sit beside. */
export function CompanionSheet({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const visible = useEditorState(editor, ({ sheet }) => sheet === 'companion');
  const companions = useEditorState(editor, (state) => state.companions);
  // The list scrolls by itself, so the sheet must not: inside a scroll view of the same direction
  // a FlatList loses its windowing.
  return (
    <Sheet
      visible={visible}
      title={t('选择角色')}
      onClose={() => closeSheet(editor)}
      scrolls={false}
      buttons={<SheetButtons editor={editor} />}
    >
      <FlatList
        data={companions}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <Companion editor={editor} companion={item} />}
        numColumns={2}
        columnWrapperStyle={tiles.row}
        contentContainerStyle={tiles.list}
        style={styles.list}
        showsVerticalScrollIndicator={false}
      />
    </Sheet>
  );
}

function Companion({ editor, companion }: { editor: PlanEditor; companion: AgentRecord }) {
  const t = useT();
  // Picks a yes or no and not the id, so that a tap changes the value of just the tiles it
  // concerns.
  const chosen = useEditorState(editor, ({ pendingId }) => pendingId === companion.id);
  const name = companion.nickname || t('小Zorbel');
  return (
    <Tile chosen={chosen} onPress={() => pick(editor, companion.id)} style={styles.companion}>
      <Avatar name={name} picture={portraitOf(companion)} size={64} />
      <Text bold={chosen} centred lines={2}>
        {name}
      </Text>
    </Tile>
  );
}

/**
 * A short list takes only the height it needs, while a long one shrinks to the sheet and scrolls.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  companion: { alignItems: 'center', gap: UI_SPACE.xs },
});
