import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { BackButton, Loading, UI_COLORS, useInsets } from '@/ui';

/** Stands for a moment in the place of a screen that is still being fetched. */
export function PlainPage({ loading = false }: { loading?: boolean }) {
  const navigation = useNavigation();
  const { top } = useInsets();
  return (
    <View style={[styles.page, { paddingTop: Math.max(top, 8) }]}>
      {navigation.canGoBack() && <BackButton variant="plain" onPress={navigation.goBack} />}
      {loading && <Loading />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 12, backgroundColor: UI_COLORS.page },
});
