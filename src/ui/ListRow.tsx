import { Children, Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Card } from './Card';
import { Icon, type IconName } from './Icon';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { Text } from './Text';
import { UI_COLORS, UI_SPACE } from './tokens';

interface ListRowProps {
  label: string;
  /** A second, smaller line. */
  hint?: string;
  icon?: IconName;
  /** What is set now, at the right end. */
  value?: string;
  /** In place of the value: a chip, a picture. */
  aside?: ReactNode;
  /** In a list to choose from: a check in place of the arrow. */
  chosen?: boolean;
  onPress?: () => void;
  /** Deletes or loses something. */
  danger?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function ListRow({
  label,
  hint,
  icon,
  value,
  aside,
  chosen,
  onPress,
  danger,
  style,
}: ListRowProps) {
  const ink = useInk();
  const content = (
    <>
      {icon && <Icon name={icon} size={20} color={danger ? ink.danger : ink.text} />}
      <View style={styles.words}>
        <Text tone={danger ? 'danger' : 'primary'}>{label}</Text>
        {hint && (
          <Text kind="caption" tone="secondary">
            {hint}
          </Text>
        )}
      </View>
      {value && (
        <Text tone="secondary" lines={1} style={styles.value}>
          {value}
        </Text>
      )}
      {aside}
      {chosen && <Icon name="check" size={20} color={ink.text} />}
      {onPress && !danger && chosen === undefined && (
        <Icon name="next" size={20} color={UI_COLORS.textTertiary} />
      )}
    </>
  );
  if (!onPress) return <View style={[styles.row, style]}>{content}</View>;
  return (
    <Pressable aria-selected={chosen} onPress={onPress} style={[styles.row, style]}>
      {content}
    </Pressable>
  );
}

/** Rows of one kind share a card, with a line between them. */
export function ListCard({ children }: { children: ReactNode }) {
  const ink = useInk();
  const rows = Children.toArray(children);
  return (
    <Card style={styles.card}>
      {rows.map((row, i) => (
        <Fragment key={i}>
          {i > 0 && <View style={[styles.line, { backgroundColor: ink.line }]} />}
          {row}
        </Fragment>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0 },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xs,
    paddingVertical: UI_SPACE.xs,
  },
  words: { flexGrow: 1, flexShrink: 1 },
  value: { maxWidth: '70%' },
  line: { height: 1 },
});
