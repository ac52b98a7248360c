import { type ReactNode, type Ref, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { useInk } from './ink';
import { systemFont } from './system-font';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE } from './tokens';

interface FieldProps extends Omit<TextInputProps, 'style'> {
  label: string;
  /** The label is only for screen readers; the placeholder says enough. */
  labelHidden?: boolean;
  /** What is wrong, and what to do about it. */
  error?: string;
  /** A sentence that may need a second line: the field is as high as its text. */
  wraps?: boolean;
  /** Before the text: a country code, an icon. */
  left?: ReactNode;
  /** After it: a button, a unit. */
  right?: ReactNode;
  /** Below the text, in the lower right corner: how long it is. */
  corner?: ReactNode;
  /** Raised lies on the table, quiet in a sheet or below a talk; it knows sheets by itself. */
  ground?: 'raised' | 'quiet';
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

export function Field({
  label,
  labelHidden,
  error,
  left,
  right,
  corner,
  ground,
  style,
  multiline,
  wraps,
  onFocus,
  onBlur,
  ...input
}: FieldProps) {
  const ink = useInk();
  const [focused, setFocused] = useState(false);
  const raised = ground ? ground === 'raised' : ink.ground === 'table';
  const line = error ? UI_COLORS.danger : focused ? UI_COLORS.accent : 'transparent';
  return (
    <View style={style}>
      {!labelHidden && (
        <Text kind="caption" bold aria-hidden style={styles.label}>
          {label}
        </Text>
      )}
      <View
        style={[
          styles.box,
          multiline && styles.tall,
          raised ? styles.raised : { backgroundColor: ink.quiet },
          { borderColor: line },
        ]}
      >
        {left}
        <TextInput
          aria-label={error ? `${label}, ${error}` : label}
          placeholderTextColor={ink.secondText}
          selectionColor={UI_COLORS.accent}
          multiline={multiline || wraps}
          {...(wraps && endsAtReturn)}
          style={[
            systemFont,
            styles.input,
            { color: ink.text },
            multiline && styles.paragraph,
            wraps && styles.sentence,
            !!corner && styles.aboveCorner,
          ]}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          {...input}
        />
        {right}
        {corner && <View style={styles.corner}>{corner}</View>}
      </View>
      {error && (
        <Text kind="caption" tone="danger" aria-live="polite" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

/** A browser knows it only by its old name. */
export const endsAtReturn = {
  submitBehavior: 'blurAndSubmit',
  blurOnSubmit: true,
  enterKeyHint: 'done',
} as const;

const styles = StyleSheet.create({
  label: { marginLeft: UI_SPACE.xs, marginBottom: UI_SPACE.xs },
  box: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.sm,
    paddingHorizontal: UI_SPACE.md - 2,
    borderWidth: 2,
    borderRadius: UI_RADIUS.lg,
  },
  tall: { alignItems: 'flex-start' },
  raised: { backgroundColor: UI_COLORS.surface, ...UI_SHADOW.sm },
  input: { flex: 1, minWidth: 0, alignSelf: 'stretch', fontSize: 16, paddingVertical: 0 },
  paragraph: {
    minHeight: 108,
    paddingVertical: UI_SPACE.sm,
    lineHeight: 22,
    textAlignVertical: 'top',
  },
  sentence: {
    minHeight: 52,
    paddingVertical: 15,
    lineHeight: 22,
    ...({ fieldSizing: 'content' } as object),
  },
  aboveCorner: { marginBottom: 24 },
  corner: { position: 'absolute', right: UI_SPACE.md - 2, bottom: 8, pointerEvents: 'none' },
  error: { marginTop: 6, marginLeft: UI_SPACE.xs },
});
