import type { ReactNode } from 'react';
import type { PressableProps } from 'react-native';

/** A phone's toolkit knows `hitSlop` by itself. */
export const HitArea = (_: { slop: PressableProps['hitSlop'] }): ReactNode => null;
