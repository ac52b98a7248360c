/*
 * Draws the square tiles of the sound sheet: the sounds, the one that picks a file and the one
 * shown during an upload. A sound's tile is a radio button until `actionsOf` in the shared store
 * holds its id; then the actions for renaming and removing take its place. As the store holds one
 * selected sound and one `actionsOf`, opening or selecting a tile undoes it for the one before.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Icon, IconButton, Pressable, Text, UI_COLORS, UI_RADIUS, UI_SHADOW } from '@/ui';
import { TileActions } from '../TileActions';
import { useTileSide } from '../tiles';
import type { SceneSound } from './scene-sounds';
import type { OpenSoundChoice } from './sound-choice';

interface SoundTileProps {
  sound: SceneSound;
  opened: OpenSoundChoice;
}

export function SoundTile({ sound, opened }: SoundTileProps) {
  const t = useT();
  const { choice, select, remove } = opened;
  const selected = useStore(choice, (state) => state.selected.id === sound.id);
  // `previewLoading` belongs to the choice as a whole, so it is tied to `selected` to let only the
  // chosen tile spin.
  const loading = useStore(choice, (state) => selected && state.previewLoading);
  const open = useStore(choice, (state) => state.actionsOf === sound.id);
  const show = (actionsOf: SceneSound['id'] | null) => choice.setState({ actionsOf });

  // This return has to stay below the hooks, since React needs the same ones in every render.
  if (open) {
    return (
      <Square>
        <TileActions
          editLabel={t('重命名')}
          onEdit={() => choice.setState({ naming: { text: sound.name, sound } })}
          onRemove={() => remove(sound)}
          onClose={() => show(null)}
        />
      </Square>
    );
  }
  // The menu button lies beside the radio button and not inside it, so it is a target of its own.
  // Sounds that come with the app have no `resourceId` and get no menu.
  return (
    <Square>
      <Pressable
        role="radio"
        label={sound.name}
        aria-checked={selected}
        onPress={() => select(sound)}
        style={[styles.tile, selected && styles.selected]}
      >
        {loading ? (
          <ActivityIndicator color={UI_COLORS.textPrimary} style={styles.waiting} />
        ) : (
          <Icon name={sound.icon} size={28} />
        )}
        <Text kind="caption" bold={selected} centred lines={3}>
          {sound.name}
        </Text>
      </Pressable>
      {sound.resourceId !== undefined && (
        <IconButton
          icon="more"
          label={t('更多操作')}
          size={28}
          onPress={() => show(sound.id)}
          style={styles.menu}
        />
      )}
    </Square>
  );
}

export function AddTile({ chooseFile }: OpenSoundChoice) {
  const t = useT();
  return (
    <Square>
      <Pressable label={t('选择素材')} onPress={chooseFile} style={[styles.tile, styles.quiet]}>
        <Icon name="plus" size={28} />
      </Pressable>
    </Square>
  );
}

/**
 * One percent per step reaches 99 after 99 × 160 = 15840 ms and stays there, so the tile never
 * claims to be done.
 */
const STEP_MS = 160;

/** Nobody knows how far it is; that something moves is all that it says. */
export function UploadTile() {
  const t = useT();
  const [percent, setPercent] = useState(0);
  useEffect(() => {
    // The effect runs once and would see `percent` as 0 for good; the updater gets the current
    // value instead.
    const timer = setInterval(() => setPercent((before) => Math.min(99, before + 1)), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <Square>
      <View style={[styles.tile, styles.quiet]}>
        <Text kind="caption">
          {t('上传中')}
          {percent}%
        </Text>
      </View>
    </Square>
  );
}

function Square({ children }: { children: ReactNode }) {
  // The side is set here, and the tile inside fills it with `flex: 1`, so a long name can't
  // stretch one square.
  const side = useTileSide();
  return <View style={{ width: side, height: side }}>{children}</View>;
}

/**
 * Every tile has the 2 px border, in its own background colour until it is selected, so selecting
 * shifts nothing. `waiting` is 28 high like the icon it replaces, which keeps the name in place.
 */
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 8,
    borderWidth: 2,
    borderColor: UI_COLORS.surface,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  selected: { borderColor: UI_COLORS.accent },
  quiet: {
    borderColor: UI_COLORS.surfaceMuted,
    backgroundColor: UI_COLORS.surfaceMuted,
    shadowOpacity: 0,
    elevation: 0,
  },
  waiting: { height: 28 },
  menu: { position: 'absolute', right: 4, top: 4 },
});
