/*
 * Provides the two kinds of settings row, one with a text or element at its side and one with a
 * switch, at the same minimum height.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ListRow, SwitchRow, Text } from '@/ui';

interface SettingRowProps {
  label: string;
  value?: string;
  onPress?: () => void;
  danger?: boolean;
  /** In place of the value. */
  right?: ReactNode;
}

/**
 * Only null or undefined lets value through; false, from a condition that fails, leaves the side
 * empty.
 */
export const SettingRow = ({ value, right, ...row }: SettingRowProps) => (
  <ListRow
    {...row}
    style={styles.row}
    aside={
      right ??
      (value && (
        <Text tone="secondary" shrink={0.62} style={styles.value}>
          {value}
        </Text>
      ))
    }
  />
);

export const SettingSwitch = (props: ComponentProps<typeof SwitchRow>) => (
  <SwitchRow {...props} style={styles.row} />
);

const styles = StyleSheet.create({
  row: { minHeight: 72 },
  value: { maxWidth: '62%', textAlign: 'right' },
});
