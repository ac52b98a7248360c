import { Children, type ReactNode } from 'react';
import { View } from 'react-native';
import { UI_SPACE } from './tokens';

/** Buttons side by side, all of one width; below each other where words would break. */
export const ButtonRow = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: UI_SPACE.sm }}>
    {Children.map(children, (button) => button && <View style={part}>{button}</View>)}
  </View>
);

const part = { flexGrow: 1, flexBasis: 100 } as const;
