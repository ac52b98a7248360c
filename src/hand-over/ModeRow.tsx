/*
 * Draws a selectable row with a round mark, a name and a hint, and builds on it the row for a
 * group, which adds actions. Selection, the open menu and the disabled state come in as props, and
 * taps go out through callbacks or to the chooser, so nothing is stored here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import type { FocusWhitelistGroup } from '@/focus-engine';
import { Icon, IconButton, Pressable, Text, TextButton, UI_COLORS, UI_SPACE } from '@/ui';
import type { ModeChooser } from './mode-chooser';

interface ModeRowProps {
  name: string;
  hint: string;
  chosen: boolean;
  onPress: () => void;
  /**
   * Dims and blocks the selectable part. The children lie beside that part, not inside it, so
   * their taps do not choose the row, and they need a `disabled` of their own.
   */
  disabled?: boolean;
  /** What else can be done with it. */
  children?: ReactNode;
}

/** One way to spend a session. */
export const ModeRow = ({ name, hint, chosen, onPress, disabled, children }: ModeRowProps) => (
  <View style={styles.row}>
    <Pressable
      role="radio"
      aria-checked={chosen}
      label={name}
      onPress={onPress}
      disabled={disabled}
      style={[styles.mode, disabled && styles.disabled]}
    >
      <View style={[styles.mark, chosen && styles.chosen]}>
        {chosen && <Icon name="check" size={16} />}
      </View>
      <View style={styles.words}>
        <Text bold={chosen} lines={1}>
          {name}
        </Text>
        <Text kind="caption" tone="secondary" lines={2}>
          {hint}
        </Text>
      </View>
    </Pressable>
    {children}
  </View>
);

interface GroupRowProps {
  group: FocusWhitelistGroup;
  chooser: ModeChooser;
  chosen: boolean;
  /**
   * Held by the parent, which hears of changes through `onMenu`. While the menu is open, its two
   * text buttons take the place of the arrow that leads to the apps.
   */
  menuOpen: boolean;
  disabled?: boolean;
  onMenu: (open: boolean) => void;
}

/** A group of apps that stay open. */
export function GroupRow({ group, chooser, chosen, menuOpen, disabled, onMenu }: GroupRowProps) {
  const t = useT();
  // Wraps a menu action so that the menu is shut before the action starts; otherwise the row would
  // still show it behind whatever the action brings up.
  const closing = (run: () => unknown) => () => {
    onMenu(false);
    run();
  };
  return (
    <ModeRow
      name={group.name}
      hint={t('自定义模式')}
      chosen={chosen}
      onPress={() => chooser.choose({ type: 'group', groupId: group.id })}
      disabled={disabled}
    >
      {menuOpen && (
        <>
          <TextButton label={t('修改')} onPress={closing(() => chooser.startRenaming(group))} />
          <TextButton
            label={t('删除')}
            tone="danger"
            onPress={closing(() => chooser.askToDelete(group))}
          />
        </>
      )}
      <IconButton
        icon="more"
        label={t('更多操作')}
        disabled={disabled}
        onPress={() => onMenu(!menuOpen)}
      />
      {!menuOpen && (
        <IconButton
          icon="next"
          label={t('待选择允许使用的 App')}
          disabled={disabled}
          onPress={() => chooser.editApps(group.id)}
        />
      )}
    </ModeRow>
  );
}

/**
 * The mark is a full circle, as its radius of 12 is half its width of 24. The border takes 2 on
 * either side, which leaves 20 for the check of 16.
 */
const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center' },
  mode: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.sm,
    paddingVertical: UI_SPACE.xs,
  },
  mark: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: UI_COLORS.lineStrong,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { borderColor: UI_COLORS.accent, backgroundColor: UI_COLORS.accent },
  words: { flex: 1 },
  disabled: { opacity: 0.45 },
});
