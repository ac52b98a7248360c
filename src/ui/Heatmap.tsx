import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useT } from '@/core/texts/use-texts';
import { type HeatmapDay, heatmapMonths, heatmapWeeks, monthsInView } from './heatmap-weeks';
import { Text } from './Text';

interface HeatmapProps<Level extends string | number> {
  /** One for each day without gaps, the oldest first. */
  days: HeatmapDay<Level>[];
  /** The colour of each level. */
  colours: Record<Level, string>;
  /** The level of days before the first and after the last. */
  blank: NoInfer<Level>;
  /** How wide a day is. */
  cell?: number;
}

const GAP = 3;

/** Days as little squares in columns of a week, the newest in view. */
export function Heatmap<Level extends string | number>({
  days,
  colours,
  blank,
  cell = 11,
}: HeatmapProps<Level>) {
  const t = useT();
  const scroll = useRef<ScrollView>(null);
  const [passed, setPassed] = useState(0); // weeks that lie left of what is seen, also in part
  const weeks = heatmapWeeks(days);
  const step = cell + GAP;
  const height = 7 * step - GAP;
  const width = Math.max(0, weeks.length * step - GAP);

  const squares = {} as Record<Level, string>;
  weeks.flat().forEach((day, i) => {
    const level = day && day.level in colours ? day.level : blank;
    const at = { x: Math.floor(i / 7) * step, y: (i % 7) * step };
    squares[level] = (squares[level] ?? '') + square(at.x, at.y, cell);
  });

  const weekdays = [t('热力图周一'), '', t('热力图周三'), '', t('热力图周五'), '', t('热力图周日')];
  return (
    <View style={styles.map}>
      <View style={styles.weekdays}>
        {weekdays.map((weekday, i) => (
          <Text
            key={i}
            tone="secondary"
            shrink={0.62}
            centred
            style={[styles.label, { height: cell, lineHeight: cell }]}
          >
            {weekday}
          </Text>
        ))}
      </View>
      <ScrollView
        ref={scroll}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        onScroll={({ nativeEvent }) => setPassed(Math.ceil(nativeEvent.contentOffset.x / step))}
        scrollEventThrottle={50}
        onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: false })}
        contentContainerStyle={styles.panel}
      >
        <Svg width={width} height={height}>
          {(Object.keys(squares) as Level[]).map((level) => (
            <Path key={level} d={squares[level]} fill={colours[level]} />
          ))}
        </Svg>
        <View style={styles.months}>
          {monthsInView(heatmapMonths(weeks), passed).map(({ month, weeks, hidden }, i) => (
            <Text
              key={i}
              tone="secondary"
              shrink={0.62}
              style={[
                styles.label,
                { width: (weeks - hidden) * step - GAP, marginLeft: hidden * step },
              ]}
            >
              {weeks > 1 && month && t('{{var0}}月', { var0: month })}
            </Text>
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

/** All days of one level are one path: 365 views would take a slow phone a second. */
function square(x: number, y: number, size: number) {
  const r = Math.max(3, Math.floor(size / 3));
  const side = size - 2 * r;
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  return `M${x + r} ${y}h${side}${corner(r, r)}v${side}${corner(-r, r)}h${-side}${corner(-r, -r)}v${-side}${corner(r, -r)}z`;
}

const styles = StyleSheet.create({
  map: { flexDirection: 'row', gap: 6 },
  weekdays: { width: 18, gap: GAP },
  panel: { flexDirection: 'column', gap: 9, paddingRight: 4 },
  months: { flexDirection: 'row', gap: GAP },
  label: { fontSize: 10, lineHeight: 12 },
});
