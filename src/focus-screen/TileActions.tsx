import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { IconButton, Pressable, UI_COLORS, UI_RADIUS } from '@/ui';

interface TileActionsProps {
  editLabel: string;
  onEdit: () => void;
  onRemove: () => void;
  /** A tap beside the buttons, and what each of them does first. */
  onClose: () => void;
}

/** Takes the place of a tile while it shows what can be done with it. */
export function TileActions({ editLabel, onEdit, onRemove, onClose }: TileActionsProps) {
  const t = useT();
  const act = (run: () => void) => () => {
    onClose();
    run();
  };
  return (
    <View style={styles.tile}>
      <Pressable label={t('取消')} onPress={onClose} style={StyleSheet.absoluteFill} />
      <IconButton icon="trash" label={t('删除')} ground="page" onPress={act(onRemove)} />
      <IconButton icon="pencil" label={editLabel} ground="page" onPress={act(onEdit)} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.accent,
  },
});
