import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { cutText } from '@/core/cut-text';
import { useT } from '@/core/texts/use-texts';
import {
  Button,
  ButtonRow,
  Field,
  Icon,
  IconButton,
  Pressable,
  SpringCardEntrance,
  showAlert,
  Text,
  UI_COLORS,
} from '@/ui';

const LONGEST = 36;

interface StepRowProps {
  number: number;
  title: string;
  done: boolean;
  onToggle: () => void;
  /** The screen's title stands over what is wrong with an edit. */
  alertTitle: string;
  editing: boolean;
  onEdit: () => void;
  onSave: (title: string) => void;
  onCancel: () => void;
}

/** One small thing to do, ticked off by a tap anywhere on it. */
export function StepRow({ number, title, done, onToggle, editing, ...edit }: StepRowProps) {
  // While editing, the title gives way to the field but the check stays, so a step can still be
  // ticked with its editor open. `wide` goes along with the title, which leaves the free width to
  // the editor.
  const t = useT();
  return (
    <SpringCardEntrance style={styles.row}>
      <Pressable
        role="checkbox"
        label={title}
        aria-checked={done}
        onPress={onToggle}
        style={[styles.step, !editing && styles.wide]}
      >
        <View style={[styles.check, styles.leaf, done && styles.done]}>
          {done ? (
            <Icon name="check" size={16} />
          ) : (
            <Text kind="caption" bold>
              {number}
            </Text>
          )}
        </View>
        {!editing && (
          <Text tone={done ? 'secondary' : 'primary'} style={[styles.title, done && styles.struck]}>
            {title}
          </Text>
        )}
      </Pressable>
      {editing ? (
        <StepEditor title={title} {...edit} />
      ) : (
        <IconButton
          icon="pencil"
          label={t('编辑')}
          size={32}
          onPress={edit.onEdit}
          style={styles.pencil}
        />
      )}
    </SpringCardEntrance>
  );
}

type EditorProps = Pick<StepRowProps, 'title' | 'alertTitle' | 'onSave' | 'onCancel'>;

function StepEditor({ title, alertTitle, onSave, onCancel }: EditorProps) {
  const t = useT();
  // The editor is mounted only while its row is edited, so each opening starts from the current
  // title and cancelling has nothing to undo.
  const [text, setText] = useState(title);
  const save = () => {
    // A blank title is turned down and the editor stays open with it. Otherwise the owner gets the
    // trimmed text, so ' Walk ' is saved as 'Walk'.
    if (text.trim()) onSave(text.trim());
    else showAlert(alertTitle, t('步骤不能为空'));
  };
  return (
    <View style={styles.editor}>
      <Field
        label={t('步骤')}
        labelHidden
        placeholder={t('步骤')}
        ground="quiet"
        autoFocus
        value={text}
        onChangeText={(typed) => setText(cutText(typed, LONGEST))}
        onSubmitEditing={save}
      />
      <ButtonRow>
        <Button kind="second" label={t('取消')} onPress={onCancel} style={styles.low} />
        <Button kind="second" label={t('保存')} onPress={save} style={styles.low} />
      </ButtonRow>
    </View>
  );
}

/** A step that is still being written. */
export const DraftRow = ({ title }: { title: string }) => (
  <View style={[styles.row, styles.step]} aria-live="polite">
    <View style={styles.check}>
      <ActivityIndicator size="small" color={UI_COLORS.accent} />
    </View>
    <Text tone="secondary" style={styles.title}>
      {title}
    </Text>
  </View>
);

/**
 * Order counts where these are combined: `leaf` overrides the ground of `check`, and `done` comes
 * last to paint its accent over both. The draft row takes `check` alone, so it has no border and
 * doesn't look like something to tick.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, flexShrink: 1 },
  wide: { flex: 1 },
  pencil: { marginTop: 6, opacity: 0.55 },
  check: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  /** Empty, it wants to be filled. */
  leaf: {
    borderWidth: 2,
    borderColor: UI_COLORS.accent,
    borderTopRightRadius: 3,
    borderBottomLeftRadius: 3,
    backgroundColor: UI_COLORS.surface,
  },
  done: { backgroundColor: UI_COLORS.accent },
  title: { flexShrink: 1 },
  struck: { textDecorationLine: 'line-through' },
  editor: { flex: 1, gap: 8 },
  low: { height: 44, borderRadius: 16 },
});
