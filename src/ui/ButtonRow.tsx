import { Children, type ReactNode } from 'react';
import { View } from 'react-native';
import { UI_SPACE } from './tokens';

/** Buttons side by side, all of one width. */
export const ButtonRow = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', gap: UI_SPACE.sm }}>
    {Children.map(children, (button) => button && <View style={{ flex: 1 }}>{button}</View>)}
  </View>
);
