/*
 * Draws one material of the list: an icon for its kind, the title, the creation date, an error if
 * there is one, and a pill for its analysis. Pressing the row only selects the material in the
 * learning store; the edit button and the pill have their own handlers in the lecture module. The
 * pill combines what the material says about itself with the store's startingId and deletingId, so
 * it reacts to a press before the material's own record changes.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { LectureMaterial } from '@/core/api/materials';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text, TextButton, UI_COLORS, UI_INTERACTION, UI_RADIUS, UI_SPACE } from '@/ui';
import { PressableGroup } from '@/ui/PressableGroup';
import type { Learning } from './learning';
import { showMaterialActions, startMaterialProcessing } from './lecture';
import {
  getMaterialCreatedAt,
  getMaterialProgress,
  getMaterialTitle,
  isCompletedMaterial,
  isProcessingMaterial,
  normalizeId,
  normalizeMaterialKind,
} from './records';

/**
 * The row gets the whole learning object because it writes the selection to the store and its
 * handlers need it too.
 */
interface MaterialRowProps {
  learning: Learning;
  material: LectureMaterial;
  /**
   * Worked out by the list, which compares normalized ids; it only changes the icon's background.
   */
  selected: boolean;
}

export function MaterialRow({ learning, material, selected }: MaterialRowProps) {
  const t = useT();
  const title = getMaterialTitle(material);
  const isAudio = normalizeMaterialKind(material) === 'audio';
  const kind = isAudio ? t('音频') : t('课件');
  // A completed material shows no error, even if a message from an earlier attempt is still on its
  // record.
  const failure = !isCompletedMaterial(material) && material.errorMessage;
  // Stores the id in normalized form, the form in which the pill also compares ids.
  const select = () => learning.state.setState({ selectedId: normalizeId(material.id) });
  return (
    <PressableGroup label={title} onPress={select} style={styles.row}>
      <View style={[styles.icon, selected && styles.selected]} aria-hidden>
        <Text kind="title">{isAudio ? t('音') : t('课')}</Text>
      </View>
      <View style={styles.words}>
        <View style={styles.line}>
          <Text bold lines={1} style={styles.title}>
            {title}
          </Text>
          <TextButton
            label={t('编辑')}
            tone="secondary"
            onPress={() => showMaterialActions(learning, material)}
            style={styles.edit}
          />
        </View>
        <View style={styles.line}>
          <Text kind="caption" tone="secondary" lines={3} style={styles.about}>
            {`${kind} · ${unbroken(getMaterialCreatedAt(material))}`}
          </Text>
          <StatusPill learning={learning} material={material} />
        </View>
        {failure && (
          <Text kind="caption" tone="danger" style={styles.failure}>
            {failure}
          </Text>
        )}
      </View>
    </PressableGroup>
  );
}

/** A date that has no room in its line goes to the next one as a whole. */
const unbroken = (date: string) => date.replaceAll('-', '\u2060-\u2060').replaceAll(' ', '\u00a0');

/**
 * One handler serves every state of the pill: startMaterialProcessing is called for a parsed
 * material as well as for one still to be parsed, so it has to tell the two apart itself.
 */
function StatusPill({ learning, material }: Omit<MaterialRowProps, 'selected'>) {
  const t = useT();
  const id = normalizeId(material.id);
  // The store holds a single startingId and a single deletingId, so comparing them with this row's
  // id keeps the other pills unchanged.
  const starting = useStore(learning.state, ({ startingId }) => startingId === id);
  const deleting = useStore(learning.state, ({ deletingId }) => deletingId === id);
  const parsed = isCompletedMaterial(material);
  const processing = isProcessingMaterial(material);
  // A start shows at least 10 percent, so the press is seen at once. With a progress of 0 the pill
  // says 10, with 35 it says 35; once starting ends, the material's own number stands alone.
  const percent = Math.max(getMaterialProgress(material), starting ? 10 : 0);
  // Parsed comes first, so a completed material offers its analysis even while starting is set.
  // During a deletion the text gives way to a spinner, but the label still names the pill for
  // accessibility.
  const label = parsed
    ? t('查看解析')
    : processing || starting
      ? t('解析中 {{var0}}%', { var0: percent })
      : t('开始解析');
  return (
    <Pressable
      label={label}
      disabled={processing || starting || deleting}
      hitSlop={UI_INTERACTION.iconHitSlop}
      onPress={() => void startMaterialProcessing(learning, material)}
      style={[styles.pill, parsed ? styles.parsed : (processing || starting) && styles.processing]}
    >
      {deleting ? (
        <ActivityIndicator size="small" color={UI_COLORS.textSecondary} />
      ) : (
        <Text
          kind="caption"
          bold
          shrink={0.75}
          tone={processing || starting ? 'secondary' : 'primary'}
        >
          {label}
        </Text>
      )}
    </Pressable>
  );
}

/**
 * The title and the date take the free width with flex, while the pill may shrink down to its
 * minimum width. The date's minimum width keeps the pill from squeezing it away.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: UI_SPACE.sm,
    paddingVertical: UI_SPACE.sm,
    paddingHorizontal: UI_SPACE.md,
  },
  icon: {
    width: 44,
    height: 44,
    marginTop: UI_SPACE.xxs,
    borderRadius: UI_RADIUS.sm,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  selected: { backgroundColor: UI_COLORS.accent },
  words: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs },
  title: { flex: 1 },
  about: { flex: 1, minWidth: 84 }, // a date's length
  edit: { marginRight: -8 },
  failure: { marginTop: UI_SPACE.xs },
  pill: {
    flexShrink: 1,
    minWidth: 76,
    height: 30,
    paddingHorizontal: UI_SPACE.sm,
    borderRadius: UI_RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FBEBD3',
  },
  parsed: { backgroundColor: '#E9F0C4' },
  processing: { backgroundColor: UI_COLORS.surfaceMuted },
});
