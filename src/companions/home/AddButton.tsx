import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/ui';
import { PORTRAIT } from './stage';

interface AddButtonProps {
  label: string;
  /** Nobody is here yet whom the user has made. */
  hinting: boolean;
  onPress: () => void;
}

export function AddButton({ label, onPress }: AddButtonProps) {
  return (
    <View style={styles.place}>
      <IconButton icon="plus" label={label} size={PORTRAIT} ground="page" onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({ place: {} });
