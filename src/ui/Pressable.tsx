import type { Ref } from 'react';
import {
  Pressable as NativePressable,
  type PressableProps as NativePressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { chosenButton } from './chosen-button';
import { HitArea } from './HitArea';
import { UI_INTERACTION } from './tokens';

export interface PressableProps extends Omit<NativePressableProps, 'style'> {
  /** What a screen reader says; by default the texts inside. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** Whatever can be tapped: a button by default, and it shows at once that it is pressed. */
export function Pressable({ label, disabled, style, children, ...props }: PressableProps) {
  const { role, hitSlop, 'aria-selected': chosen } = props;
  return (
    <NativePressable
      role="button"
      aria-label={label}
      aria-disabled={disabled ?? undefined}
      disabled={disabled}
      {...atOnce}
      style={({ pressed }) => [style, pressed && { opacity: UI_INTERACTION.pressedOpacity }]}
      {...props}
      {...(!role && typeof chosen === 'boolean' && chosenButton(chosen))}
    >
      {hitSlop && typeof children !== 'function' ? (
        <>
          <HitArea slop={hitSlop} />
          {children}
        </>
      ) : (
        children
      )}
    </NativePressable>
  );
}

/** A browser's toolkit waits for 50 ms before it shows a press. */
const atOnce = { delayPressIn: 0 };
