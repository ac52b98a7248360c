import type { RefCallback } from 'react';
import type { FlatList } from 'react-native';

/** For the `ref` of a row: a mouse wheel, which only turns up and down, moves it sideways. */
// biome-ignore lint/suspicious/noExplicitAny: a row of anything
export const movesByWheel: RefCallback<FlatList<any>> | undefined = undefined;
