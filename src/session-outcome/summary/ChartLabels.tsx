import { StyleSheet, View } from 'react-native';
import { Text } from '@/ui';
import { isLabelShown } from './series';

interface Props {
  labels: string[];
  /** Each in the middle of its part of the width, as bars stand. */
  underBars?: boolean;
}

/** From edge to edge, each as wide as nothing, so that many find room. */
export const ChartLabels = ({ labels, underBars }: Props) => (
  <View style={styles.row} aria-hidden>
    {labels.map((label, i) => (
      <View key={label} style={[styles.place, underBars && styles.part]}>
        {isLabelShown(i, labels.length) && (
          <Text
            allowFontScaling={false}
            tone="secondary"
            centred
            style={[
              styles.label,
              !underBars && i === 0 && styles.first,
              !underBars && i === labels.length - 1 && styles.last,
            ]}
          >
            {label}
          </Text>
        )}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', height: 16, marginTop: 6 },
  place: { width: 0, alignItems: 'center', overflow: 'visible' },
  part: { flex: 1 },
  label: { width: 24, fontSize: 10, lineHeight: 14 },
  first: { left: 12, textAlign: 'left' },
  last: { right: 12, textAlign: 'right' },
});
