/*
 * Draws the preferences as a ring of sectors with a list of rows beneath, largest first. An item's
 * index in `items` ties everything together: sectors, rows and selectedIndex all use it, and a
 * press on either reports it through onSelect. The selection is held by the parent; once set, it
 * changes the words in the middle and adds a line leading from the sector to its name.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Line, Path, Text as SvgText } from 'react-native-svg';
import { useT } from '@/core/texts/use-texts';
import { Pressable, systemFont, Text, UI_COLORS, UI_RADIUS } from '@/ui';
import { donutSectorPath, polarPoint, sectorAngles } from './donut';
import { formatFocusDuration } from './series';
import type { PreferenceItem } from './view-model';

interface Props {
  items: PreferenceItem[];
  totalMinutes: number;
  /**
   * Null for no selection. An index beyond the items acts the same, as no part is found for it.
   */
  selectedIndex: number | null;
  onSelect: (index: number) => void;
}

/**
 * The ring's centre, in units of the 320 by 180 viewBox; X is its middle.
 */
const [X, Y] = [160, 88];

/** What the minutes went into. */
export function PreferenceChart({ items, totalMinutes, selectedIndex, onSelect }: Props) {
  const t = useT();
  // Without any minutes every share is 0, not NaN. The percentages are rounded one by one, so
  // three equal parts read 33% each and 99% together.
  const ratioOf = ({ minute }: PreferenceItem) => (totalMinutes ? minute / totalMinutes : 0);
  const parts = items.map((item) => ({
    ...item,
    name: item.target || t('其他'),
    time: formatFocusDuration(item.minute, t),
    percent: `${Math.round(ratioOf(item) * 100)}%`,
  }));
  // Must hold one entry per item in the same order, for angles and parts are read by the same
  // index.
  const angles = sectorAngles(items.map((item) => ({ color: item.color, ratio: ratioOf(item) })));
  const selected = selectedIndex === null ? undefined : parts[selectedIndex];
  const selectedAngles = selectedIndex === null ? undefined : angles[selectedIndex];
  // Each part takes its index along before the sorting, so a row still selects its own sector. The
  // sort works on a new array and leaves `parts` in order.
  const sorted = parts
    .map((part, index) => ({ ...part, index }))
    .sort((one, other) => other.minute - one.minute);

  // The pale circle, of radius 52 and stroke 20, spans 42 to 62 and so ends where unselected
  // sectors do. The selected one grows to 66 while the others fade.
  return (
    <View>
      <Svg width="100%" height={180} viewBox="0 0 320 180" style={styles.drawing}>
        <Circle cx={X} cy={Y} r={52} fill="none" stroke={UI_COLORS.surfaceMuted} strokeWidth={20} />
        {angles.map(({ startAngle, endAngle }, i) => {
          const { name, time, percent, color } = parts[i]!;
          const isSelected = i === selectedIndex;
          return (
            <Path
              key={i}
              d={donutSectorPath(isSelected ? 66 : 62, startAngle, endAngle)}
              fill={color}
              opacity={selected && !isSelected ? 0.72 : 1}
              onPress={() => onSelect(i)}
              accessibilityLabel={`${name} ${time} ${percent}`}
            />
          );
        })}
        {selected && selectedAngles && (
          <Leader
            angle={(selectedAngles.startAngle + selectedAngles.endAngle) / 2}
            color={selected.color}
            name={shortened(selected.name, 7)}
            more={`${selected.time} · ${selected.percent}`}
          />
        )}
        <SvgText {...centre} y={86} fontSize={selected ? 18 : 12} fontWeight="700">
          {selected?.percent ?? formatFocusDuration(totalMinutes, t)}
        </SvgText>
        {selected && (
          <SvgText {...centre} y={103} fontSize={10}>
            {shortened(selected.name, 6.5)}
          </SvgText>
        )}
      </Svg>
      {sorted.map(({ index, name, time, percent, color }) => (
        <Pressable
          key={index}
          aria-selected={index === selectedIndex}
          onPress={() => onSelect(index)}
          style={[styles.row, index === selectedIndex && styles.selected]}
        >
          <View style={[styles.ring, { borderColor: color }]}>
            <View style={[styles.middle, { backgroundColor: color }]} />
          </View>
          <Text lines={1} style={styles.name}>
            {name}
          </Text>
          <Text tone="secondary">{time}</Text>
          <Text bold style={styles.percent}>
            {percent}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/** A drawing doesn't cut its texts. Letters are half as wide as Chinese signs. */
function shortened(text: string, room: number) {
  // Room is counted in widths of a Chinese sign. With 7, seven such signs fit exactly and stay
  // whole; of eight, seven remain, and the ellipsis comes on top of the room.
  let left = room;
  // Split by code points, so that a cut never halves a surrogate pair.
  const signs = Array.from(text);
  const cut = signs.findIndex((sign) => {
    left -= widthOf(sign);
    return left < 0;
  });
  return cut < 0 ? text : `${signs.slice(0, cut).join('').trim()}…`;
}

/**
 * "Focus" measures 5 * 0.55 = 2.75, two Chinese signs 2. Surrogates lie in the tested range too,
 * so an emoji made of one code point counts as 1.
 */
const widthOf = (text: string) =>
  Array.from(text).reduce((sum, sign) => sum + (/[\u2e80-\uffef]/.test(sign) ? 1 : 0.55), 0);

const centre = { x: X, textAnchor: 'middle', fill: UI_COLORS.textPrimary, ...systemFont } as const;

interface LeaderProps {
  angle: number;
  color: string;
  name: string;
  more: string;
}

/** Leads from a sector to its words, at the side on which it lies. */
function Leader({ angle, color, name, more }: LeaderProps) {
  // Starts at 68, just outside the selected sector's 66.
  const { x, y } = polarPoint(X, Y, 68, angle);
  const right = Math.cos(angle) >= 0;
  // Long words begin nearer to the ring, for the card ends soon after the drawing.
  const room = Math.min(92, Math.max(64, 11 * widthOf(name) - 8, 9 * widthOf(more) - 8));
  // The line stops 6 before the words. With a room of 64 it ends at 250 on the right and the words
  // start at 256; on the left it ends at 70 and they end at 64.
  const end = right ? 314 - room : room + 6;
  const words = {
    x: right ? 320 - room : room,
    textAnchor: right ? 'start' : 'end',
    ...systemFont,
  } as const;
  // Takes no touches, so the sectors beneath it can still be pressed. The name sits above the
  // height of the line, the time and share below it.
  return (
    <G pointerEvents="none">
      <Line x1={x} y1={y} x2={end} y2={y} stroke={color} strokeWidth={2} />
      <Circle cx={end} cy={y} r={3} fill={color} />
      <SvgText {...words} y={y - 4} fontSize={11} fontWeight="600" fill={UI_COLORS.textPrimary}>
        {name}
      </SvgText>
      <SvgText {...words} y={y + 8} fontSize={9} fill={UI_COLORS.textSecondary}>
        {more}
      </SvgText>
    </G>
  );
}

/**
 * The drawing's visible overflow keeps words readable that run past its edge.
 */
const styles = StyleSheet.create({
  drawing: { overflow: 'visible' },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    borderRadius: UI_RADIUS.sm,
  },
  selected: { backgroundColor: '#F7FAE8' },
  ring: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  middle: { width: 8, height: 8, borderRadius: 4 },
  name: { flex: 1 },
  percent: { minWidth: 40, textAlign: 'right' },
});
