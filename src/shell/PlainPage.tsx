import { useNavigation } from '@react-navigation/native';
import { Pressable, Text, View } from 'react-native';

/** Stands where a screen is still being fetched, or where there is none yet. */
export function PlainPage() {
  const navigation = useNavigation();
  return (
    <View style={{ flex: 1, backgroundColor: '#FDFEF9', padding: 24 }}>
      {navigation.canGoBack() && (
        <Pressable accessibilityRole="button" onPress={navigation.goBack}>
          <Text>←</Text>
        </Pressable>
      )}
      <Text>Velmora</Text>
    </View>
  );
}
