import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { cozyRoomPictures } from '@/assets/cozy-room';
import { PAPER } from '../host/page-scripts';

/** The paper of the rooms' walls; a room that opens has the same. */
export const Paper = ({ children }: { children: ReactNode }) => (
  <View style={styles.paper}>
    <Image source={cozyRoomPictures.paper} resizeMode="repeat" style={styles.leaves} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  paper: { flex: 1, backgroundColor: PAPER },
  leaves: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
