/*
 * Draws text in the sizes of `UI_TYPO` and the colours of the current ink, and limits how far it
 * follows the system's letter size. The caller's `style` comes last in the list and wins over
 * kind, tone and weight. The remaining props are spread after the defaults, so a caller's own
 * `aria-level`, for example, replaces the computed one.
 */
import { Text as NativeText, type TextProps as NativeTextProps, StyleSheet } from 'react-native';
import { withEmojis } from './emoji';
import { useFitting } from './fitting';
import { type Ink, useInk } from './ink';
import { LARGEST_LABEL, LARGEST_TEXT } from './letters';
import { systemFont } from './system-font';
import { UI_COLORS, UI_TYPO } from './tokens';

/**
 * `numberOfLines` is taken out because `lines` and `shrink` decide it: `shrink` alone means one
 * line, and `lines` wins when both are given.
 */
export interface TextProps extends Omit<NativeTextProps, 'numberOfLines' | 'ref'> {
  kind?: keyof typeof UI_TYPO;
  tone?: 'primary' | 'secondary' | 'accent' | 'danger';
  bold?: boolean;
  centred?: boolean;
  /** Longer texts end in "…". */
  lines?: number;
  /** Read at length: it follows large letters further than buttons and chips can. */
  long?: boolean;
  /** How small a text may get before it is cut: 0.8 is 80 %. */
  shrink?: number;
}

export function Text({
  kind = 'body',
  tone = 'primary',
  bold,
  centred,
  lines,
  long,
  shrink,
  style,
  children,
  ...props
}: TextProps) {
  const ink = useInk();
  // A size in `style` overrides that of the kind, so the fitting must start from it.
  const { fontSize = UI_TYPO[kind].fontSize } = StyleSheet.flatten(style) ?? {};
  const fitting = useFitting(fontSize, shrink);
  return (
    <NativeText
      maxFontSizeMultiplier={long ? LARGEST_TEXT : LARGEST_LABEL}
      {...fitting}
      numberOfLines={lines ?? (shrink ? 1 : undefined)}
      style={[
        systemFont,
        UI_TYPO[kind],
        { color: colourOf(tone, ink) },
        bold && { fontWeight: '700' },
        centred && { textAlign: 'center' },
        lines === 1 && { flexShrink: 1 },
        style,
      ]}
      {...(props.role === 'heading' && { 'aria-level': kind === 'display' ? 1 : 2 })}
      {...props}
    >
      {withEmojis(children)}
    </NativeText>
  );
}

const colourOf = (tone: NonNullable<TextProps['tone']>, ink: Ink) =>
  ({
    primary: ink.text,
    secondary: ink.secondText,
    accent: UI_COLORS.accent,
    danger: ink.danger,
  })[tone];
